using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>
/// Draws each frame into the window. A graphics card shows it at once. Without one, or if a screenshot needs its pixels, it is shown when the next frame is
/// drawn.
/// </summary>
sealed class WindowOutput : FrameOutput
{
    /// <summary>
    /// If nobody watches the window, only every 120th frame is drawn, and only a corner with this side in pixels. That is enough
    /// to notice errors.
    /// </summary>
    const int UnwatchedFrames = 120, CornerSize = 64;

    readonly bool _isWatched;
    readonly WorldPainter _world;
    readonly ScreenPainter _screen;
    readonly GpuCache _cache = new();
    readonly SoundOutput _sound = new();
    readonly Action _beginWorld, _takeDepths;
    readonly Action<SceneObject> _drawHost;
    ScaledFrame? _scaled, _read;
    PostPainter? _post;
    /// <summary>Whether no camera has drawn into this frame yet. <see cref="BeginWorld"/> clears the background for the first camera.</summary>
    bool _isFrameEmpty;
    bool _drawsOnlyCorner;

    /// <summary>Whether a frame was drawn and is not shown yet.</summary>
    public bool HasDrawn { get; private set; }

    /// <summary>Whether the window is minimised, and only requested screenshots are drawn.</summary>
    public bool IsHidden { get; set; }

    public WindowOutput(bool isWatched)
    {
        _isWatched = isWatched;
        var stream = new QuadStream();
        _world = new WorldPainter(_cache, stream);
        _screen = new ScreenPainter(_cache, stream);
        _beginWorld = BeginWorld;
        _takeDepths = () => _post!.TakeDepths();
        _drawHost = _world.DrawWithin;
        UIDrawing.GlyphPainter = new GlyphPainter();
    }

    public override void DrawWorld()
    {
        // Presents the previous frame.
        if (HasDrawn)
            GameWindow.ShowFrame();
        HasDrawn = IsScreenshotWanted || (!IsHidden && (_isWatched || Clock.FrameCount % UnwatchedFrames == 0));
        if (!HasDrawn)
            return;
        // Restricts drawing to a corner of the window if nobody sees this frame. All draw calls are still made. DrawGui ends the restriction.
        _drawsOnlyCorner = !_isWatched && !IsScreenshotWanted;
        if (_drawsOnlyCorner)
        {
            Gl.Enable(EnableCap.ScissorTest);
            Gl.Scissor(0, 0, CornerSize, CornerSize);
        }
        _cache.EvictUnused();
        DrawList.BeginFrame();
        UIDrawing.Update();
        var cameras = Camera.Seeing;
        var isScaled = GraphicsQuality.RenderScale < 1 && cameras.Count > 0;
        if (isScaled)
        {
            _scaled ??= new ScaledFrame();
            _scaled.Fit(GraphicsQuality.RenderScale);
        }
        _isFrameEmpty = true;
        Matrix4x4? main = null;
        for (var i = 0; i < cameras.Count; i++)
        {
            var profile = PostProcessLayer.ProfileFor(cameras[i]);
            if (profile != null)
                _post ??= new PostPainter();
            var occludes = profile != null && PostPainter.Occludes(profile, cameras[i]);
            var frame = _world.Draw(cameras[i], _beginWorld, beforeFaded: occludes ? _takeDepths : null);
            if (profile != null)
                _post!.Draw(profile, cameras[i], _beginWorld);
            if (cameras[i] == Camera.Main)
                main = frame.ViewProjection;
            // A later camera that clears the background covers the main camera's image, so its names are not drawn.
            else if (cameras[i].Clear is CameraClear.Sky or CameraClear.Color)
                main = null;
        }
        BeginWindow();
        // BeginWorld has not cleared the window if there is no camera, or if the world has a framebuffer of its own.
        if (_isFrameEmpty || isScaled)
            Gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        if (isScaled)
            _scaled!.Stretch();
        // Names are drawn at the window's full resolution, so that they stay readable when the world has a lower one.
        if (main is { } viewProjection)
            _screen.DrawInWorld(UIDrawing.World, UIDrawing.Screen, viewProjection);
        _screen.Begin();
        _screen.Draw(UIDrawing.Screen, _drawHost);
        _screen.End();
    }

    public override void DrawGui(IReadOnlyList<GuiCommand> commands)
    {
        if (!HasDrawn)
            return;
        _screen.Begin();
        _screen.Draw(commands);
        _screen.End();
        // Ends the restriction to a corner, which DrawWorld has begun.
        if (_drawsOnlyCorner)
            Gl.Disable(EnableCap.ScissorTest);
    }

    public override void EndFrame()
    {
        _sound.Update();
        // Without a graphics card, DrawWorld shows the frame, because the processor finishes drawing it while the next one begins.
        if (HasDrawn && GraphicsQuality.HasGraphicsCard && !IsScreenshotWanted)
        {
            GameWindow.ShowFrame();
            HasDrawn = false;
        }
    }

    public void Close() => _sound.Close();

    public override byte[]? ReadPixels(out int width, out int height)
    {
        width = Screen.Width;
        height = Screen.Height;
        // Reads from a copy, in which the samples of each pixel are blended. Without a graphics card, drivers would read only one sample from
        // the window itself.
        _read ??= new ScaledFrame();
        _read.Fit(scale: 1);
        BeginWindow();
        Gl.ActiveTexture(TextureUnit.Texture0);
        Gl.BindTexture(TextureTarget.Texture2D, _read.Color);
        Gl.CopyTexSubImage2D(TextureTarget.Texture2D, 0, 0, 0, 0, 0, (uint)width, (uint)height);
        _read.Begin();
        var row = width * 4;
        var upsideDown = new byte[row * height];
        // Reads all rows at once, because each call waits for the graphics card.
        Gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, out upsideDown[0]);
        var pixels = new byte[row * height];
        // OpenGL counts rows from the bottom.
        for (var y = 0; y < height; y++)
            Array.Copy(upsideDown, (height - 1 - y) * row, pixels, y * row, row);
        BeginWindow();
        return pixels;
    }

    public override bool SavePicture(string path)
    {
        if (ReadPixels(out var width, out var height) is not { } pixels)
            return false;
        PictureFile.Save(path, pixels, width, height);
        return true;
    }

    static void BeginWindow()
    {
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        Gl.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
    }

    void BeginWorld()
    {
        if (GraphicsQuality.RenderScale < 1)
            _scaled!.Begin();
        else
            BeginWindow();
        // Clears the frame also for a camera that clears nothing: otherwise, the previous frame would show.
        if (_isFrameEmpty)
            Gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        _isFrameEmpty = false;
    }
}
