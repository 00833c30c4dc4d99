/*
 * Renders a scene at a fraction of the window's resolution and then enlarges the result. Fit sizes
 * the colour texture and depth buffer and has to run before Begin, which directs drawing into
 * them. Stretch then samples the colour texture, but sets neither framebuffer nor viewport: the
 * caller first binds the target and sets its viewport, because the small one from Begin stays in
 * force.
 */
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A framebuffer at a fraction of the window's size.</summary>
sealed class ScaledFrame
{
    ShaderProgram? _stretch;
    int _width, _height;
    uint _frame, _depth, _noVertices;

    public int Width => _width;
    public int Height => _height;
    public uint Color { get; private set; }

    public void Fit(float scale)
    {
        // The cast cuts off fractions: a width of 1366 at scale 0.75 gives 1024.5, hence 1024. At
        // least one pixel remains, as a framebuffer with an empty attachment is incomplete.
        var width = Math.Max(1, (int)(Screen.Width * scale));
        var height = Math.Max(1, (int)(Screen.Height * scale));
        if (width == _width && height == _height)
            return;
        _width = width;
        _height = height;
        // The garbage collector doesn't free OpenGL objects. Color is replaced here too, so read
        // it again after each Fit.
        if (_frame != 0)
        {
            Gl.DeleteFramebuffer(_frame);
            Gl.DeleteTexture(Color);
            Gl.DeleteRenderbuffer(_depth);
        }
        _frame = Gl.GenFramebuffer();
        Color = MakeTexture(width, height);
        _depth = Gl.GenRenderbuffer();
        Gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, _depth);
        Gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.DepthComponent, (uint)width, (uint)height);
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        Gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Color, 0);
        Gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, _depth);
        if (Gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) != GLEnum.FramebufferComplete)
            Log.Error($"The graphics driver rejects a framebuffer of {width} x {height} pixels");
    }

    public void Begin()
    {
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        Gl.Viewport(0, 0, (uint)_width, (uint)_height);
    }

    /// <summary>Draws this frame's image, stretched over the whole bound framebuffer.</summary>
    public void Stretch()
    {
        // The core profile refuses to draw without a vertex array, even an empty one.
        if (_noVertices == 0)
            _noVertices = Gl.GenVertexArray();
        _stretch ??= new ShaderProgram("post.vert", "stretch.frag");
        _stretch.Use();
        _stretch.Set("picture", 0);
        Gl.ActiveTexture(TextureUnit.Texture0);
        Gl.BindTexture(TextureTarget.Texture2D, Color);
        Gl.Disable(EnableCap.DepthTest);
        Gl.Disable(EnableCap.CullFace);
        Gl.BindVertexArray(_noVertices);
        FrameOutput.DrawCalls++;
        Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        Gl.Enable(EnableCap.CullFace);
        Gl.Enable(EnableCap.DepthTest);
    }
}
