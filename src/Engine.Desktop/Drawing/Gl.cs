using SDL;

namespace Engine.Desktop;

/// <summary>The calls of the graphics driver that the drawing library does not pass on.</summary>
static unsafe class Gl
{
    public const uint None = 0, Texture2D = 0x0DE1, CompareMode = 0x884C, FirstClipDistance = 0x3000, Triangles = 4, UnsignedShort = 0x1403;
    public const int CompareWithTexture = 0x884E;

    public static readonly delegate* unmanaged<uint, void> Enable = (delegate* unmanaged<uint, void>)SDL3.SDL_GL_GetProcAddress("glEnable");
    public static readonly delegate* unmanaged<uint, void> Disable = (delegate* unmanaged<uint, void>)SDL3.SDL_GL_GetProcAddress("glDisable");
    public static readonly delegate* unmanaged<uint, void> DrawInto = (delegate* unmanaged<uint, void>)SDL3.SDL_GL_GetProcAddress("glDrawBuffer");
    public static readonly delegate* unmanaged<uint, void> ReadFrom = (delegate* unmanaged<uint, void>)SDL3.SDL_GL_GetProcAddress("glReadBuffer");

    public static readonly delegate* unmanaged<uint, uint, int, void> SetTextureValue =
        (delegate* unmanaged<uint, uint, int, void>)SDL3.SDL_GL_GetProcAddress("glTexParameteri");

    public static readonly delegate* unmanaged<uint, int, int, int, int, int, int, int, void> CopyToTexture =
        (delegate* unmanaged<uint, int, int, int, int, int, int, int, void>)SDL3.SDL_GL_GetProcAddress("glCopyTexSubImage2D");

    public static readonly delegate* unmanaged<uint, int*, uint, nint*, int, void> DrawRuns =
        (delegate* unmanaged<uint, int*, uint, nint*, int, void>)SDL3.SDL_GL_GetProcAddress("glMultiDrawElements");
}
