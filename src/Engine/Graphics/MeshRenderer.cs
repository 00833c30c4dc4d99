namespace Engine;

/// <summary>Shows a mesh where its object stands.</summary>
public sealed class MeshRenderer : Renderer
{
    Bounds _bounds, _from;
    int _version = -1;

    public Mesh? Mesh { get; set; }

    public override Bounds Bounds
    {
        get
        {
            var own = Mesh == null ? default : Mesh.Bounds;
            var version = Transform.Version;
            if (version == _version && own == _from) return _bounds;
            (_version, _from) = (version, own);
            return _bounds = own.Transform(Transform.ToWorld);
        }
    }
}
