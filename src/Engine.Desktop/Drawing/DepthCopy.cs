using Raylib_cs;

namespace Engine.Desktop;

/// <summary>The depths of what has been drawn so far, to be read while more is drawn.</summary>
sealed unsafe class DepthCopy
{
    uint _id;
    int _width, _height;

    /// <summary>Copies them from what is drawn into, which has the world's own size.</summary>
    public void Take(int slot)
    {
        int width = Math.Max(1, (int)(Screen.Width * GraphicsQuality.RenderScale)), height = Math.Max(1, (int)(Screen.Height * GraphicsQuality.RenderScale));
        Rlgl.ActiveTextureSlot(slot);
        if (width != _width || height != _height)
        {
            if (_id != 0)
                Rlgl.UnloadTexture(_id);
            _id = Rlgl.LoadTextureDepth(width, height, false);
            _width = width;
            _height = height;
            Rlgl.TextureParameters(_id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
            Rlgl.TextureParameters(_id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        }
        Rlgl.EnableTexture(_id);
        Gl.CopyToTexture(Gl.Texture2D, 0, 0, 0, 0, 0, width, height);
    }

    /// <summary>Offers what was taken to the shaders once more.</summary>
    public void Bind(int slot)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(_id);
    }
}
