namespace Engine;

/// <summary>Something loaded that many objects share: a texture, a mesh, a sound, a template.</summary>
public abstract class Asset : EngineObject
{
    /// <summary>Frees what the asset holds outside managed memory.</summary>
    protected internal virtual void Unload() { }
}
