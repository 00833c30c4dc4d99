namespace Engine;

/// <summary>Loaded data that many objects share: a texture, mesh, sound or template.</summary>
public abstract class Asset : EngineObject
{
    /// <summary>Frees what the asset holds outside managed memory.</summary>
    protected internal virtual void Unload() { }
}
