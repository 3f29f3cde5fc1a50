/*
 * Draws what one camera sees, from its callbacks to the finished list. Render collects the
 * renderers in view, and DrawPicture then lights them, chooses the target, hands the shaders the
 * camera's values, clears, sorts and draws. The list, the current camera and its values are shared
 * state: a nested Render reuses the list and puts the other values back when it ends.
 */
using Silk.NET.OpenGL;

namespace Vaskel;

public sealed partial class GraphicsDevice
{
    readonly DrawList visible;
    ShadowMaps? shadows;

    // The current camera's values, for anything drawn along with it.
    FrameValues cameraValues;
    (int X, int Y, int Width, int Height) cameraArea;

    internal void Render(Camera camera)
    {
        // One camera's callbacks may make another one draw.
        var outer = (Camera.Current, cameraValues, cameraArea);
        Camera.Current = camera;
        camera.Call(CallbackKinds.PreCull);
        camera.Call(CallbackKinds.PreRender);
        // The callbacks may have destroyed the camera. They also run before Begin because a camera
        // drawn from within them fills the same list.
        if (camera.Alive())
        {
            visible.Begin(camera, forShadows: false);
            Collect(visible, new Frustum(camera.ViewProjection), camera.CullingMask);
            DrawPicture(camera, visible);
            visible.End();
        }
        camera.Call(CallbackKinds.PostRender);
        (Camera.Current, cameraValues, cameraArea) = outer;
    }

    static void Collect(DrawList list, in Frustum frustum, int layers)
    {
        foreach (var renderer in Engine.Current.Stage.Renderers)
        {
            // Each layer is one bit of the mask: layer 3 is drawn only if the bit worth 8 is set.
            if ((layers & (1 << renderer.SceneObject.Layer)) == 0)
                continue;
            if (renderer.ShadowCasting == ShadowCasting.ShadowsOnly)
                continue;
            // The bounds used for the test are kept on the renderer.
            renderer.seen = renderer.Bounds;
            if (frustum.Intersects(renderer.seen))
                list.Ask(renderer);
        }
    }

    void DrawPicture(Camera camera, DrawList list)
    {
        var area = camera.DrawnArea;
        if (area.Width <= 0 || area.Height <= 0)
            return;
        var values = new FrameValues();
        values.Surround();
        if (camera.Clear == CameraClear.Sky)
            list.AddBackground(sky, wholePicture);
        // Comes before UseTarget because shadow maps are drawn into targets of their own, and
        // before HandOver because it adds to the values.
        if (list.IsLit)
            Illuminate(camera, list, ref values);
        // Both edges are rounded and then subtracted, so areas that touch share an edge. From 10.4
        // to 20.6 gives x 10 and width 11, and a neighbour from 20.6 begins at 21.
        var (x, y) = ((int)MathF.Round(area.X), (int)MathF.Round(area.Y));
        var (width, height) = ((int)MathF.Round(area.XMax) - x, (int)MathF.Round(area.YMax) - y);
        if (!camera.Target.Alive())
            SmoothBefore(scene: list.IsLit, (x, y, width, height));
        UseTarget(camera.Target, x, y, width, height);
        values.See(camera, viewport.Width, viewport.Height);
        HandOver(values);
        (cameraValues, cameraArea) = (values, viewport);
        Clear(camera);
        list.Sort();
        Draw(list);
    }

    void Illuminate(Camera camera, DrawList list, ref FrameValues values)
    {
        // The keywords are global and outlast a camera, so they are set even without a light;
        // otherwise those of the previous camera would stay on.
        var light = Engine.Current.Stage.LightFor(camera);
        var sunny = light is { Type: LightType.Directional, Shadows: not LightShadows.None };
        Toggle(EngineKeywords.Shadows, sunny);
        Toggle(EngineKeywords.SoftShadows, fine && light is { Shadows: LightShadows.Soft });
        Toggle(EngineKeywords.Spot, light is { Type: LightType.Spot });
        if (light == null)
            return;
        values.Illuminate(light);
        if (sunny)
            (shadows ??= new ShadowMaps(this)).Draw(camera, list, light, ref values);
    }

    static void Toggle(string keyword, bool on)
    {
        if (on)
            ShaderGlobals.EnableKeyword(keyword);
        else
            ShaderGlobals.DisableKeyword(keyword);
    }

    void Clear(Camera camera)
    {
        if (camera.Clear == CameraClear.Nothing)
            return;
        var whole = camera.Viewport == new Rect(0, 0, 1, 1);
        // Clearing ignores the viewport and obeys only the scissor, so a camera with part of the
        // picture needs it to spare the rest.
        Switch(EnableCap.ScissorTest, !whole);
        if (!whole)
            Gl.Scissor(viewport.X, viewport.Y, (uint)viewport.Width, (uint)viewport.Height);
        var colour = camera.BackgroundColour;
        Gl.ClearColor(colour.R, colour.G, colour.B, colour.A);
        Clear(camera.Clear == CameraClear.Colour);
        Switch(EnableCap.ScissorTest, false);
    }

    /// <summary>
    /// Clearing obeys the write masks, which the last surface may have turned off. As they are
    /// changed here, surface is reset so that it no longer stands for the state in force. Depth is
    /// cleared in either case.
    /// </summary>
    void Clear(bool colourToo)
    {
        Gl.DepthMask(true);
        Gl.ColorMask(true, true, true, true);
        surface = null;
        Gl.Clear(ClearBufferMask.DepthBufferBit | (colourToo ? ClearBufferMask.ColorBufferBit : 0));
    }

    internal void UseShadowTarget(uint buffer, int side) => UseTarget(buffer, 0, 0, side, side);

    internal void ClearDepth() => Clear(colourToo: false);
}
