using Vaskel.Tests;

namespace Vaskel.Showroom.Tests;

/// <summary>Looks at every exhibit of the showroom. Needs a screen, if only a virtual one.</summary>
public class ExhibitTests
{
    public static TheoryData<string> Names => [.. Gallery.Exhibits.Select(Gallery.NameOf)];

    [Theory]
    [MemberData(nameof(Names))]
    public void It_draws_what_it_is_there_to_show(string name)
    {
        using var errors = new HeardLog(LogKind.Error);
        var exhibit = Gallery.Exhibits.Single(item => Gallery.NameOf(item) == name);
        using var gallery = new Gallery(exhibit);
        var picture = gallery.TakePicture(exhibit.Frames);

        Assert.Null(exhibit.FindFault(picture));
        Assert.Null(gallery.Device.FindError());
        Assert.Equal(exhibit.ExpectedErrors, errors.Count);
    }
}
