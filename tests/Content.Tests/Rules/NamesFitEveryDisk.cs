using Patch2;

namespace Vaskel.Content.Tests;

/// <summary>
/// To the disks of Windows and macOS, two names that differ only in case are one file, so the second would take the place
/// of the first. And Windows keeps some names for itself.
/// </summary>
sealed class NamesFitEveryDisk : ContentRule
{
    const string Forbidden = "<>\"|?*";

    public override IEnumerable<string> Check(ShippedContent content)
    {
        var paths = content.DiskPaths.ToList();
        foreach (
            var same in paths.GroupBy(path => path, StringComparer.OrdinalIgnoreCase).Where(same => same.Count() > 1)
        )
            yield return $"{string.Join(" and ", same)} differ only in case";
        foreach (var path in paths.Where(path => !PackPath.StaysInside(path) || path.Any(Forbidden.Contains)))
            yield return $"{path} can't be a file on Windows";
    }
}
