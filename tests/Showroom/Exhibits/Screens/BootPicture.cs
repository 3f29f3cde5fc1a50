using Vaskel.Content.Screens;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The screen of the boot, some way into the loading.</summary>
public sealed class BootPicture : ScreenExhibit
{
    protected override bool OverWorld => false;

    protected override SceneObject Compose() => BootScreen.Make();

    protected override void Populate(SceneObject copy)
    {
        var view = copy.Get<BootUI>()!;
        view.ShowBootUI(true);
        view.uiImage_LoadingScreen[0].ImageMaterial = new(view.loadingScreenMaterialSrc!)
        {
            MainTexture = BootScreen.Picture(),
        };
        view.Enabled = false; // it would empty the bar
        (view.uiImage_progressFill!.FillAmount, view.uiTextBlock_loadingA!.Text) = (0.6f, "Loading");
    }
}
