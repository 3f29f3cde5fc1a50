namespace Vaskel.Showroom.Tests;

/// <summary>Looks at every exhibit of the showroom. Needs a screen, if only a virtual one.</summary>
public class ExhibitTests
{
    public static TheoryData<string> Names => [.. Gallery.Exhibits.Select(Gallery.NameOf)];

    [Theory]
    [MemberData(nameof(Names))]
    public void It_draws_what_it_is_there_to_show(string name)
    {
        var errors = new List<string>();
        void Note(LogLine line)
        {
            if (line.Kind is LogKind.Error or LogKind.Exception)
                errors.Add(line.Text);
        }
        Log.Written += Note;
        try
        {
            var exhibit = Gallery.Exhibits.Single(item => Gallery.NameOf(item) == name);
            using var gallery = new Gallery(exhibit);
            var picture = gallery.TakePicture(exhibit.Frames);

            Assert.Null(exhibit.FindFault(picture));
            Assert.Null(gallery.Device.FindError());
            Assert.Equal(exhibit.ExpectedErrors, errors.Count);
        }
        finally
        {
            Log.Written -= Note;
        }
    }
}
