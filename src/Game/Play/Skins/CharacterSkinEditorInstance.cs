/// <summary>The one character of a skin editor, which leads back to that.</summary>
public sealed class CharacterSkinEditorInstance : CharacterSkinInstance
{
    CharacterSkinEditor? skinEditor;

    public void SetEditor(CharacterSkinEditor editor) => skinEditor = editor;

    public CharacterSkinEditor? Editor() => skinEditor;
}
