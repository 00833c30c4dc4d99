using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Uploads meshes and textures to the graphics card, and keeps them there while they are in use.</summary>
sealed class GpuCache
{
    const int FramesBetweenEvictions = 120, UnusedFrames = 600;

    sealed class GpuTexture
    {
        public uint Id;
        public int Version, UsedInFrame;
    }

    readonly Dictionary<(Mesh Mesh, bool IsForShadows), GpuMesh> _meshes = [];
    readonly Dictionary<Texture, GpuTexture> _textures = [];
    readonly List<(Mesh, bool)> _oldMeshes = [];
    readonly List<Texture> _oldTextures = [];
    readonly uint _white = MakeTexture(1, 1, [255, 255, 255, 255]);

    public GpuMesh Get(Mesh mesh, bool isForShadows)
    {
        if (!_meshes.TryGetValue((mesh, isForShadows), out var held))
        {
            held = new GpuMesh(isForShadows);
            _meshes[(mesh, isForShadows)] = held;
        }
        held.UsedInFrame = Clock.FrameCount;
        held.Update(mesh);
        return held;
    }

    /// <summary>Returns the texture's OpenGL name; a white texture for null.</summary>
    public uint Get(Texture? texture)
    {
        if (texture == null)
            return _white;
        if (!_textures.TryGetValue(texture, out var held))
        {
            held = new GpuTexture { Id = Load(texture), Version = texture.Version };
            _textures[texture] = held;
        }
        else if (held.Version != texture.Version)
        {
            held.Version = texture.Version;
            var (first, end) = texture.TakeChangedRows();
            Gl.BindTexture(TextureTarget.Texture2D, held.Id);
            Gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, first, (uint)texture.Width, (uint)(end - first),
                PixelFormat.Rgba, PixelType.UnsignedByte, Premultiplied(texture, first, end));
        }
        held.UsedInFrame = Clock.FrameCount;
        return held.Id;
    }

    /// <summary>Frees meshes and textures that are destroyed, or were not drawn for <see cref="UnusedFrames"/>.</summary>
    public void EvictUnused()
    {
        if (Clock.FrameCount % FramesBetweenEvictions != 0)
            return;
        var oldest = Clock.FrameCount - UnusedFrames;
        foreach (var (key, held) in _meshes)
        {
            if (held.UsedInFrame < oldest || !EngineObject.Exists(key.Mesh))
                _oldMeshes.Add(key);
        }
        foreach (var (texture, held) in _textures)
        {
            if (held.UsedInFrame < oldest || !EngineObject.Exists(texture))
                _oldTextures.Add(texture);
        }
        foreach (var mesh in _oldMeshes)
        {
            _meshes[mesh].Unload();
            _meshes.Remove(mesh);
        }
        foreach (var texture in _oldTextures)
        {
            Gl.DeleteTexture(_textures[texture].Id);
            _textures.Remove(texture);
        }
        _oldMeshes.Clear();
        _oldTextures.Clear();
    }

    static uint Load(Texture texture)
    {
        var wrap = texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge;
        var id = MakeTexture(texture.Width, texture.Height, Premultiplied(texture, 0, texture.Height), wrap);
        // Frees the pixels, unless they have changed or no file can restore them.
        texture.ReleasePixels();
        // Textures that change are drawn at their own size: mipmaps would only cost time.
        if (texture.Version == 0)
        {
            Gl.GenerateMipmap(TextureTarget.Texture2D);
            Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.LinearMipmapLinear);
        }
        // Checked after the mipmaps are created: otherwise, an error there would be reported for the next texture.
        var error = Gl.GetError();
        if (error != GLEnum.NoError)
            Log.Error($"The graphics driver rejects a texture of {texture.Width} x {texture.Height} pixels ({error}): {texture}");
        return id;
    }

    static byte[] _premultiplied = [];

    /// <summary>Returns rows of the texture with colours multiplied by alpha, so that edges blend without a dark seam. Valid until the next call.</summary>
    static ReadOnlySpan<byte> Premultiplied(Texture texture, int firstRow, int endRow)
    {
        var pitch = texture.Width * 4;
        var pixels = texture.Pixels.AsSpan(firstRow * pitch, (endRow - firstRow) * pitch);
        if (texture.IsPremultiplied)
            return pixels;
        if (_premultiplied.Length < pixels.Length)
            _premultiplied = new byte[pixels.Length];
        for (var i = 0; i < pixels.Length; i += 4)
        {
            int alpha = pixels[i + 3];
            _premultiplied[i] = (byte)(pixels[i] * alpha / 255);
            _premultiplied[i + 1] = (byte)(pixels[i + 1] * alpha / 255);
            _premultiplied[i + 2] = (byte)(pixels[i + 2] * alpha / 255);
            _premultiplied[i + 3] = (byte)alpha;
        }
        return _premultiplied.AsSpan(0, pixels.Length);
    }
}
