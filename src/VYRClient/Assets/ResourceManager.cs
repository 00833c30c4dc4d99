namespace VYRClient;

/// <summary>Keeps what was loaded for its next use.</summary>
public partial class ResourceManager : SingletonComponentDontDestroy<ResourceManager>
{
    /// <summary>Forgets everything that a scene has loaded.</summary>
    public void ClearResource() { }

    /// <summary>Gives back what nobody has used for long.</summary>
    public void FlushResource() { }
}
