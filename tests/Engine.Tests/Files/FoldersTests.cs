/*
 * Checks that Folders.FromAddress turns file and jar:file addresses into plain paths, with one
 * leading slash on a rooted path and none before a drive letter, and gives null for a web address.
 */
namespace Vaskel.Tests;

public class FoldersTests
{
    [Theory]
    [InlineData("file:///home/ann/packs/a", "/home/ann/packs/a")]
    [InlineData("file:////home/ann/packs/a", "/home/ann/packs/a")] // three slashes and a path that has its own
    [InlineData("jar:file:///game/Data!/assets/a", "/game/Data!/assets/a")]
    [InlineData("file:///C:/packs/a", "C:/packs/a")]
    [InlineData("jar:file://C:/game/Data!/assets", "C:/game/Data!/assets")]
    [InlineData("https://example.com/a", null)]
    public void Addresses_of_files_lead_to_their_paths(string address, string? path) =>
        Assert.Equal(path, Folders.FromAddress(address));
}
