using System.Globalization;
using System.Reflection;

/// <summary>The values of an object's public fields as texts, by field name.</summary>
public sealed class SettingsPreset
{
    public record struct Setting(string Key, string Value);

    public string Name { get; set; } = "";

    /// <summary>A locked preset can't be changed or deleted.</summary>
    public bool Locked { get; set; }

    public List<Setting> Settings { get; set; } = [];

    /// <param name="restrictedList">The only fields to read; null for all.</param>
    public void ReadSettingsFromObject(object obj, IReadOnlyList<string>? restrictedList) =>
        Settings = [
            .. Fields(obj, restrictedList)
                .Select(field => new Setting(
                    field.Name,
                    Convert.ToString(field.GetValue(obj), CultureInfo.InvariantCulture) ?? ""
                )),
        ];

    /// <summary>Texts that don't fit their fields are skipped.</summary>
    public void WriteSettingsToObject(object? obj, IReadOnlyList<string>? restrictedList)
    {
        if (obj == null)
            return;
        foreach (var (name, text) in Settings ?? [])
        {
            if (
                Fields(obj, restrictedList).FirstOrDefault(field => field.Name == name) is { } found
                && Parse(found.FieldType, text) is { } value
            )
                found.SetValue(obj, value);
        }
    }

    static IEnumerable<FieldInfo> Fields(object obj, IReadOnlyList<string>? allowed) =>
        obj.GetType()
            .GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Where(field => allowed?.Contains(field.Name) ?? true)
            .Where(static field =>
                Type.GetTypeCode(field.FieldType)
                    is TypeCode.Single
                        or TypeCode.Boolean
                        or TypeCode.Int32
                        or TypeCode.String
            );

    static object? Parse(Type type, string text) =>
        type.IsEnum
            ? Enum.TryParse(type, text, out var member)
                ? member
                : null
            : type == typeof(float)
                ? float.TryParse(text, CultureInfo.InvariantCulture, out var number)
                    ? number
                    : null
                : type == typeof(int)
                    ? int.TryParse(text, CultureInfo.InvariantCulture, out var whole)
                        ? whole
                        : null
                    : type == typeof(bool)
                        ? bool.TryParse(text, out var flag)
                            ? flag
                            : null
                        : text;
}
