/*
 * Fades a region's sky in and out by playing ranges of a timeline, and puts the region's texture
 * on a single mesh surface. FadeIn and FadeOut are coroutines that wait in Play until the timeline
 * raises a named event, which OnTimelineEvent recognises by clearing awaitedEvent. At most one
 * loaded asset is held, in picture, until the next one replaces it or Release restores the
 * surface's first texture.
 */
using System.Collections;
using Ulvar;

/// <summary>The picture behind the globe, which changes with the region.</summary>
public sealed class RegionSky
{
    public const string IntroEvent = "IntroComplete";
    public const string OutroEvent = "OutroComplete";

    readonly TimelineController timeline;
    readonly MeshRenderer surface;
    Texture? initialTexture;
    AssetRef? picture;
    string? awaitedEvent;

    public RegionSky(TimelineController timeline, MeshRenderer surface)
    {
        (this.timeline, this.surface) = (timeline, surface);
        timeline.Enabled = false;
        timeline.EventCallback = OnTimelineEvent;
    }

    /// <summary>Ends at once if no region's sky has been shown.</summary>
    public IEnumerator FadeOut()
    {
        if (timeline.Enabled)
            yield return Play("End", until: OutroEvent);
    }

    public IEnumerator FadeIn(MetaCampaignData? region)
    {
        if (region is { cardIconCampaign.Length: > 0 })
        {
            var loading = AssetManager.LoadAsset(region.cardIconCampaign, asyncLoad: true);
            yield return loading;
            Show(
                loading,
                MenuMode_Helpers.ConvertHexToColour(region.cardIconCampaignColours.FirstOrDefault(), Colour.Black)
            );
        }
        timeline.Enabled = true;
        yield return Play("Intro", until: IntroEvent);
    }

    public void Release()
    {
        timeline.Enabled = false;
        if (picture == null)
            return;
        surface.Material?.MainTexture = initialTexture;
        AssetManager.UnloadAsset(picture);
        picture = null;
    }

    void Show(AssetRef loaded, Colour edge)
    {
        // If either material is missing, the new asset is given back and the earlier sky stays as
        // it was.
        if (loaded.GetAsset<Material>() is not { } source || surface.Material is not { } material)
        {
            AssetManager.UnloadAsset(loaded);
            return;
        }
        // Only the first picture finds the original texture on the material. Recording it again
        // later would make Release restore another region's sky.
        if (picture == null)
            initialTexture = material.MainTexture;
        else
            AssetManager.UnloadAsset(picture);
        picture = loaded;
        material.MainTexture = source.MainTexture;
        material.SetColour("_EdgeColor", edge);
    }

    IEnumerator Play(string range, string until)
    {
        // When PlayRange returns false nothing is awaited, so the coroutine ends without waiting
        // for an event.
        awaitedEvent = timeline.PlayRange(range) ? until : null;
        while (awaitedEvent != null)
            yield return null;
    }

    TimelineEventCallbackData.ReturnType OnTimelineEvent(TimelineEventCallbackData data)
    {
        if (data.EventType == TimelineEvent.EventTypes.OnThreadEnable && data.TimelineEvent.Name == awaitedEvent)
            awaitedEvent = null;
        return TimelineEventCallbackData.ReturnType.Continue;
    }
}
