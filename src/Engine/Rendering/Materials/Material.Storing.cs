/*
 * Turns a material into its stored form and back, through a shader name and a list of named
 * values. The values are matched to slots of the shader that is set at that moment, so the name
 * has to be applied before them.
 */
namespace Vaskel;

// A stored material holds the shader's name and the values that differ from the shader's initial ones.
public sealed partial class Material
{
    [Authored("shader")]
    string? ShaderName
    {
        get => Shader?.Name;
        set
        {
            Shader = value == null ? null : Shader.Find(value);
            if (Shader == null && value != null)
                Log.Error($"[FILES] {this} needs the shader {value}, which doesn't exist; it draws nothing", this);
        }
    }

    [Authored("values")]
    StoredValue[] StoredValues
    {
        // The position in values is also the slot in the shader's properties, which is how each
        // finds its initial numbers. A live texture is stored even if the numbers are unchanged.
        get =>
            [
                .. values
                    .Where(
                        (value, slot) =>
                            value.Texture.Alive() || !value.Numbers.Equals(Shader!.Properties[slot].Initial)
                    )
                    .Select(value => new StoredValue(ShaderNames.NameOf(value.Id), value.Numbers, value.Texture)),
            ];
        set
        {
            foreach (var (name, numbers, texture) in value)
            {
                var stored = new MaterialValue(ShaderNames.Id(name), numbers, texture);
                // Without a shader, or with one that lacks the property, the value goes to
                // leftOver instead of being lost.
                if (Shader?.SlotOf(stored.Id) is { } slot and >= 0)
                    values[slot] = stored;
                else
                    leftOver.Add(stored);
            }
            Changed();
        }
    }

    readonly record struct StoredValue(
        [property: Authored("name")] string Name,
        [property: Authored("numbers")] Vector4 Numbers,
        [property: Authored("texture")] Texture? Texture
    );
}
