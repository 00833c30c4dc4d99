using Raylib_cs;

namespace Engine.Desktop;

/// <summary>A smaller picture of the world, which is then stretched over the window.</summary>
sealed unsafe class ScaledFrame
{
    ShaderProgram? _stretch;
    int _width, _height;
    uint _frame, _nothing;

    public int Width => _width;
    public int Height => _height;
    public uint Color { get; private set; }

    public void Fit(float scale)
    {
        int width = Math.Max(1, (int)(Screen.Width * scale)), height = Math.Max(1, (int)(Screen.Height * scale));
        if (width == _width && height == _height)
            return;
        _width = width;
        _height = height;
        if (_frame != 0)
        {
            Rlgl.UnloadFramebuffer(_frame);
            Rlgl.UnloadTexture(Color);
        }
        _frame = Rlgl.LoadFramebuffer();
        Color = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(Color, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(Color, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(Color, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(Color, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        var depth = Rlgl.LoadTextureDepth(width, height, true);
        Rlgl.FramebufferAttach(_frame, Color, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(_frame, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        if (!Rlgl.FramebufferComplete(_frame))
            Log.Error("The graphics driver cannot draw at another scale");
    }

    public void Begin()
    {
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, _width, _height);
    }

    /// <summary>Fills the window, which has just been cleared.</summary>
    public void Stretch()
    {
        if (_nothing == 0)
            _nothing = Rlgl.LoadVertexArray();
        (_stretch ??= new ShaderProgram("post.vert", "stretch.frag")).Use();
        _stretch.Set("picture", 0);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(Color);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(_nothing);
        FrameOutput.DrawCalls++;
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthTest();
    }
}
