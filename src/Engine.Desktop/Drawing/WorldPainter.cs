using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Draws the world as a camera sees it.</summary>
sealed class WorldPainter
{
    readonly GpuCache _cache;
    readonly SurfacePainter _surfaces;
    readonly SkyPainter _sky = new();
    readonly BillboardPainter _billboards;
    readonly DrawList _list;
    SunShadow? _shadow;

    public WorldPainter(GpuCache cache, QuadStream stream)
    {
        _cache = cache;
        _surfaces = new SurfacePainter(cache);
        _billboards = new BillboardPainter(cache, stream);
        _list = new DrawList(cache);
    }

    /// <param name="begin">Binds the target framebuffer. Called after the shadows, which have their own.</param>
    /// <param name="beforeFaded">Called when everything is drawn except solid items that are faded near the camera.</param>
    public FrameUniforms Draw(Camera camera, Action begin, Action? beforeFaded = null)
    {
        var frame = FrameUniforms.For(camera);
        _list.Clear();
        _list.GatherFor(camera, frame);
        Gl.Enable(EnableCap.DepthTest);
        Gl.DepthMask(true);
        Gl.Enable(EnableCap.CullFace);
        Gl.CullFace(TriangleFace.Back);
        // A scene without a sun light has the sun of RenderSettings, which always casts shadows.
        var sunCastsShadows = Light.Sun is not { } sun || sun.CastsShadows;
        if (GraphicsQuality.SunShadows && sunCastsShadows && _list.Count > 0)
        {
            _shadow ??= new SunShadow(_cache, _surfaces);
            _shadow.Draw(camera, ref frame);
        }
        _list.Arrange(frame);
        begin();
        Clear(camera);
        _surfaces.Begin(_list);
        _surfaces.Draw(_list.Solid, frame);
        // The sky is drawn after all solid items, so that none of its hidden pixels are drawn.
        if (camera.Clear == CameraClear.Sky)
            _sky.Draw(camera, frame);
        _surfaces.Draw(_list.Transparent, frame);
        _billboards.DrawSpots(_list, frame);
        _billboards.Draw(_list, frame, isInWorld: !camera.IsOrthographic);
        beforeFaded?.Invoke();
        // Faded items are drawn last, because their depth would hide sparks and smoke behind them.
        _surfaces.DrawFaded(_list.Faded, frame);
        return frame;
    }

    /// <summary>Draws the figures below <paramref name="host"/>, which stand within the UI.</summary>
    public void DrawWithin(SceneObject host)
    {
        _list.Clear();
        _list.GatherBelow(host);
        if (_list.Count == 0 && _list.Floating.Count == 0)
            return;
        var frame = FrameUniforms.ForUI();
        _list.Arrange(frame);
        Gl.Enable(EnableCap.DepthTest);
        Gl.DepthMask(true);
        Gl.Enable(EnableCap.CullFace);
        Gl.CullFace(TriangleFace.Back);
        Gl.Clear(ClearBufferMask.DepthBufferBit);
        _surfaces.Begin(_list);
        _surfaces.Draw(_list.Items, frame);
        _billboards.Draw(_list, frame, isInWorld: false);
    }

    void Clear(Camera camera)
    {
        var color = camera.Clear == CameraClear.Sky ? RenderSettings.SkyHorizon : camera.Background;
        switch (camera.Clear)
        {
            case CameraClear.Sky or CameraClear.Color:
                Gl.ClearColor(color.R, color.G, color.B, 1);
                Gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
                Gl.ClearColor(0, 0, 0, 1);
                break;
            case CameraClear.Depth:
                Gl.Clear(ClearBufferMask.DepthBufferBit);
                break;
        }
    }
}
