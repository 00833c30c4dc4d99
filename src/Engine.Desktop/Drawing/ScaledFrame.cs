using Raylib_cs;

namespace Engine.Desktop;

/// <summary>A smaller picture of the world, which is then stretched over the window.</summary>
/// <param name="keepsDepth">Its depths are stretched too, for what is drawn into the world in the window's own size.</param>
sealed unsafe class ScaledFrame(bool keepsDepth = false)
{
    ShaderProgram? _stretch;
    int _width, _height;
    uint _frame, _depth, _nothing;

    public int Width => _width;
    public int Height => _height;
    public uint Color { get; private set; }

    public void Fit(float scale)
    {
        int width = Math.Max(1, (int)(Screen.Width * scale)), height = Math.Max(1, (int)(Screen.Height * scale));
        if (width == _width && height == _height) return;
        (_width, _height) = (width, height);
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
        _depth = Rlgl.LoadTextureDepth(width, height, !keepsDepth);
        Rlgl.FramebufferAttach(_frame, Color, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        var kind = keepsDepth ? FramebufferAttachTextureType.Texture2D : FramebufferAttachTextureType.Renderbuffer;
        Rlgl.FramebufferAttach(_frame, _depth, FramebufferAttachType.Depth, kind, 0);
        if (!Rlgl.FramebufferComplete(_frame)) Log.Error("The graphics driver cannot draw at another scale");
    }

    public void Begin()
    {
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, _width, _height);
    }

    /// <summary>Fills the window, which has just been cleared.</summary>
    public void Stretch()
    {
        if (_nothing == 0) _nothing = Rlgl.LoadVertexArray();
        (_stretch ??= new ShaderProgram("post.vert", "stretch.frag")).Use();
        _stretch.Set("picture", 0);
        _stretch.Set("depth", 1);
        Rlgl.ActiveTextureSlot(1);
        Rlgl.EnableTexture(_depth);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(Color);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(_nothing);
        Output.DrawCalls++;
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.EnableBackfaceCulling();
    }
}
