using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Keeps meshes and textures on the graphics card while they are in use.</summary>
sealed class GpuCache
{
    const int LookEvery = 120, ForgetAfter = 600;

    sealed class Picture
    {
        public uint Id;
        public int Version, UsedInFrame;
    }

    readonly Dictionary<(Mesh Mesh, bool IsForShadows), GpuMesh> _meshes = [];
    readonly Dictionary<Texture, Picture> _pictures = [];
    readonly List<(Mesh, bool)> _oldMeshes = [];
    readonly List<Texture> _oldTextures = [];
    readonly uint _white = MakeTexture(1, 1, [255, 255, 255, 255]);

    public GpuMesh Get(Mesh mesh, bool isForShadows)
    {
        if (!_meshes.TryGetValue((mesh, isForShadows), out var held))
            _meshes[(mesh, isForShadows)] = held = new GpuMesh(isForShadows);
        held.UsedInFrame = Clock.FrameCount;
        held.Update(mesh);
        return held;
    }

    /// <summary>The number of the texture, or of a white one for none.</summary>
    public uint Get(Texture? texture)
    {
        if (texture == null)
            return _white;
        if (!_pictures.TryGetValue(texture, out var picture))
        {
            _pictures[texture] = picture = new Picture { Id = Load(texture), Version = texture.Version };
        }
        else if (picture.Version != texture.Version)
        {
            picture.Version = texture.Version;
            var (first, end) = texture.TakeChangedRows();
            var pixels = Multiplied(texture, first, end);
            Gl.BindTexture(TextureTarget.Texture2D, picture.Id);
            Gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, first, (uint)texture.Width, (uint)(end - first), PixelFormat.Rgba, PixelType.UnsignedByte, in pixels[first * texture.Width * 4]);
        }
        picture.UsedInFrame = Clock.FrameCount;
        return picture.Id;
    }

    /// <summary>Gives back what has been destroyed or was not drawn for ten seconds.</summary>
    public void EvictUnused()
    {
        if (Clock.FrameCount % LookEvery != 0)
            return;
        var oldest = Clock.FrameCount - ForgetAfter;
        foreach (var (key, held) in _meshes)
        {
            if (held.UsedInFrame < oldest || !EngineObject.Exists(key.Mesh))
                _oldMeshes.Add(key);
        }
        foreach (var (texture, picture) in _pictures)
        {
            if (picture.UsedInFrame < oldest || !EngineObject.Exists(texture))
                _oldTextures.Add(texture);
        }
        foreach (var mesh in _oldMeshes)
        {
            _meshes[mesh].Unload();
            _meshes.Remove(mesh);
        }
        foreach (var texture in _oldTextures)
        {
            Gl.DeleteTexture(_pictures[texture].Id);
            _pictures.Remove(texture);
        }
        _oldMeshes.Clear();
        _oldTextures.Clear();
    }

    static uint Load(Texture texture)
    {
        var id = MakeTexture(texture.Width, texture.Height, Multiplied(texture, 0, texture.Height), texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        texture.ReleasePixels();
        // Textures that change are drawn at their own size: smaller copies would only cost time.
        if (texture.Version == 0)
        {
            Gl.GenerateMipmap(TextureTarget.Texture2D);
            Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.LinearMipmapLinear);
        }
        // Last, so that an error of the smaller copies is not reported for the next texture.
        var error = Gl.GetError();
        if (error != GLEnum.NoError)
            Log.Error($"The graphics driver takes no texture of {texture.Width} x {texture.Height} ({error}): {texture}");
        return id;
    }

    static byte[] _multiplied = [];

    /// <summary>Colours times their alpha: then edges blend without a dark seam.</summary>
    static byte[] Multiplied(Texture texture, int firstRow, int endRow)
    {
        var from = texture.Pixels;
        if (texture.IsPremultiplied)
            return from;
        if (_multiplied.Length < from.Length)
            _multiplied = new byte[from.Length];
        for (int i = firstRow * texture.Width * 4, end = endRow * texture.Width * 4; i < end; i += 4)
        {
            int alpha = from[i + 3];
            _multiplied[i] = (byte)(from[i] * alpha / 255);
            _multiplied[i + 1] = (byte)(from[i + 1] * alpha / 255);
            _multiplied[i + 2] = (byte)(from[i + 2] * alpha / 255);
            _multiplied[i + 3] = (byte)alpha;
        }
        return _multiplied;
    }
}
