using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A copy of the depth buffer, which shaders read while more is drawn.</summary>
sealed class DepthCopy
{
    uint _id;
    int _width, _height;

    /// <summary>Copies the depth of the bound framebuffer, which must have the world's resolution, and binds the copy.</summary>
    public void Take(int slot)
    {
        var width = Math.Max(1, (int)(Screen.Width * GraphicsQuality.RenderScale));
        var height = Math.Max(1, (int)(Screen.Height * GraphicsQuality.RenderScale));
        Gl.ActiveTexture(TextureUnit.Texture0 + slot);
        if (width != _width || height != _height)
        {
            if (_id != 0)
                Gl.DeleteTexture(_id);
            _id = MakeDepthTexture(width, height, GLEnum.Nearest);
            _width = width;
            _height = height;
        }
        Gl.BindTexture(TextureTarget.Texture2D, _id);
        Gl.CopyTexSubImage2D(TextureTarget.Texture2D, 0, 0, 0, 0, 0, (uint)width, (uint)height);
    }

    /// <summary>Binds the last copy again.</summary>
    public void Bind(int slot)
    {
        Gl.ActiveTexture(TextureUnit.Texture0 + slot);
        Gl.BindTexture(TextureTarget.Texture2D, _id);
    }
}
