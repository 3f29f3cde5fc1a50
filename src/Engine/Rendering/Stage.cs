/*
 * Holds what is registered as on until it is registered as off. Renderers fill an array without
 * gaps and know their slots, so leaving needs no search but changes their order. Cameras are
 * sorted as they enter; a depth that changes later needs another SortCameras. Both spans show the
 * storage itself, so they should be read before anything else registers.
 */
using System.Runtime.InteropServices;

namespace Vaskel;

/// <summary>Everything visible: the enabled renderers, lights and cameras.</summary>
sealed class Stage
{
    readonly List<Camera> cameras = [];
    readonly List<Light> lights = [];
    Renderer[] renderers = new Renderer[256];
    int rendererCount;

    public ReadOnlySpan<Camera> Cameras => CollectionsMarshal.AsSpan(cameras);

    public ReadOnlySpan<Renderer> Renderers => renderers.AsSpan(0, rendererCount);

    /// <summary>The one light for what a camera shows: the brightest sun, or a torch if there is no sun.</summary>
    public Light? LightFor(Camera camera)
    {
        Light? best = null;
        foreach (var light in lights)
        {
            if (light.Type is not (LightType.Directional or LightType.Spot) || light.Intensity <= 0)
                continue;
            if ((light.CullingMask & camera.CullingMask) == 0)
                continue;
            // False sorts before true, so a dim sun beats a bright torch. Intensity decides
            // between equals, and on a tie the earlier light stays.
            if (best == null || Rank(light).CompareTo(Rank(best)) > 0)
                best = light;
        }
        return best;

        static (bool, float) Rank(Light light) => (light.Type == LightType.Directional, light.Intensity);
    }

    public void Register(Renderer renderer, bool on)
    {
        if (on)
        {
            if (rendererCount == renderers.Length)
                Array.Resize(ref renderers, rendererCount * 2);
            renderer.stageSlot = rendererCount;
            renderers[rendererCount++] = renderer;
            return;
        }
        // The last renderer moves into the gap. If the leaving one is itself last, it is written
        // back to its own slot first, so clearing that slot and setting -1 must come afterwards.
        var last = renderers[--rendererCount];
        renderers[renderer.stageSlot] = last;
        last.stageSlot = renderer.stageSlot;
        renderers[rendererCount] = null!;
        renderer.stageSlot = -1;
    }

    public void Register(Light light, bool on)
    {
        if (on)
            lights.Add(light);
        else
            lights.Remove(light);
    }

    public void Register(Camera camera, bool on)
    {
        camera.onStage = on;
        if (on)
        {
            cameras.Add(camera);
            SortCameras();
        }
        else
        {
            cameras.Remove(camera);
        }
    }

    /// <summary>Sorts cameras by depth; those of the same depth keep their order.</summary>
    public void SortCameras()
    {
        // An insertion sort; the strict comparison never moves a camera past one of equal depth.
        for (var i = 1; i < cameras.Count; i++)
        {
            var camera = cameras[i];
            var at = i;
            for (; at > 0 && cameras[at - 1].Depth > camera.Depth; at--)
                cameras[at] = cameras[at - 1];
            cameras[at] = camera;
        }
    }
}
