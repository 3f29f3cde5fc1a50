/// <summary>A skin editor's only character, with a link back to the editor.</summary>
public sealed class CharacterSkinEditorInstance : CharacterSkinInstance
{
    CharacterSkinEditor? skinEditor;

    public void SetEditor(CharacterSkinEditor editor) => skinEditor = editor;

    public CharacterSkinEditor? Editor() => skinEditor;
}
