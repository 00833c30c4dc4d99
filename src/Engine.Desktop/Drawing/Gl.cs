using SDL;

namespace Engine.Desktop;

/// <summary>The calls of the graphics driver that the drawing library does not pass on.</summary>
static unsafe class Gl
{
    public const uint Texture2D = 0x0DE1, CompareMode = 0x884C, FirstClipDistance = 0x3000;
    public const int CompareWithTexture = 0x884E;

    public static readonly delegate* unmanaged<uint, void> Enable = (delegate* unmanaged<uint, void>)SDL3.SDL_GL_GetProcAddress("glEnable");
    public static readonly delegate* unmanaged<uint, void> Disable = (delegate* unmanaged<uint, void>)SDL3.SDL_GL_GetProcAddress("glDisable");

    public static readonly delegate* unmanaged<uint, uint, int, void> SetTextureValue =
        (delegate* unmanaged<uint, uint, int, void>)SDL3.SDL_GL_GetProcAddress("glTexParameteri");

    public static readonly delegate* unmanaged<uint, int, int, int, int, int, int, int, void> CopyToTexture =
        (delegate* unmanaged<uint, int, int, int, int, int, int, int, void>)SDL3.SDL_GL_GetProcAddress("glCopyTexSubImage2D");
}
