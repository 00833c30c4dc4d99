using SDL;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>The OpenGL functions of the window's context, and helpers for several painters.</summary>
static unsafe class GraphicsDriver
{
    public static GL Gl { get; private set; } = null!;

    /// <summary>Loads the functions of the current context, and sets the state that painters expect and restore.</summary>
    public static void Open()
    {
        Gl = GL.GetApi(static name => SDL3.SDL_GL_GetProcAddress(name));
        // Accepts equal depths, because outlines and faded surfaces are drawn again at the depth that they already have.
        Gl.DepthFunc(DepthFunction.Lequal);
        // The front of a Mesh's triangle is where its vertices appear clockwise.
        Gl.FrontFace(FrontFaceDirection.CW);
        Gl.Enable(EnableCap.Blend);
        // Shaders return colours multiplied by their alpha.
        Gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        Gl.ClearColor(0, 0, 0, 1);
    }

    /// <summary>Creates a colour texture and leaves it bound.</summary>
    /// <param name="pixels">RGBA rows, or empty for a render target.</param>
    public static uint MakeTexture(int width, int height, ReadOnlySpan<byte> pixels = default, GLEnum wrap = GLEnum.ClampToEdge)
    {
        var id = BindNewTexture(GLEnum.Linear, wrap);
        fixed (byte* first = pixels)
            Gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, first);
        return id;
    }

    /// <summary>Creates an empty depth texture and leaves it bound.</summary>
    public static uint MakeDepthTexture(int width, int height, GLEnum filter)
    {
        var id = BindNewTexture(filter, GLEnum.ClampToEdge);
        Gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.DepthComponent, (uint)width, (uint)height, 0, PixelFormat.DepthComponent, PixelType.UnsignedInt, null);
        return id;
    }

    static uint BindNewTexture(GLEnum filter, GLEnum wrap)
    {
        var id = Gl.GenTexture();
        Gl.BindTexture(TextureTarget.Texture2D, id);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)filter);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)filter);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)wrap);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)wrap);
        return id;
    }

    /// <summary>Makes the bound vertex array read an attribute from the bound buffer.</summary>
    /// <param name="stride">Bytes from one vertex to the next.</param>
    /// <param name="offset">Bytes before the first value.</param>
    /// <param name="isNormalized">Whether whole numbers become fractions of their largest value.</param>
    public static void SetAttribute(uint index, int count, VertexAttribPointerType type, int stride, int offset, bool isNormalized = false)
    {
        Gl.VertexAttribPointer(index, count, type, isNormalized, (uint)stride, offset);
        Gl.EnableVertexAttribArray(index);
    }
}
