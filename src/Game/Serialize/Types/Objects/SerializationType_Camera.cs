/*
 * Maps a camera's settings to short keys, written in this order and without conditions. Reading
 * fills the camera that it is given.
 */
namespace Ulvar;

/// <summary>The settings of a camera.</summary>
sealed class SerializationType_Camera : RecordForm<Camera>
{
    public SerializationType_Camera()
    {
        Key("cf", camera => camera.Clear, form: new SerializationType_CameraClearFlags());
        Key("bg", camera => camera.BackgroundColour);
        Key("cm", camera => camera.CullingMask);
        Key("o", camera => camera.Orthographic);
        Key("os", camera => camera.OrthographicSize);
        Key("fv", camera => camera.FieldOfView);
        Key("nc", camera => camera.Near);
        Key("fc", camera => camera.Far);
        // Each of these keys fetches the viewport, changes one value in it and stores the whole
        // again, so the other three stay as they were.
        Key("rx", camera => camera.Viewport.X);
        Key("ry", camera => camera.Viewport.Y);
        Key("rw", camera => camera.Viewport.Width);
        Key("rh", camera => camera.Viewport.Height);
        Key("d", camera => camera.Depth);
        Key("oc", camera => camera.OcclusionCulling);
        Key("hd", camera => camera.HighDynamicRange);
    }
}
