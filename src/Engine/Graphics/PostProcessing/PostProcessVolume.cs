namespace Engine;

/// <summary>Offers its profile to every camera whose <see cref="PostProcessLayer"/> sees the layer of its object.</summary>
public sealed class PostProcessVolume : Component
{
    static readonly List<PostProcessVolume> AllList = [];

    /// <summary>The enabled volumes, the latest last.</summary>
    public static IReadOnlyList<PostProcessVolume> All => AllList;

    public PostProcessProfile? Profile { get; set; }

    public bool IsIn(int layerMask) => (layerMask & (1 << Object.Layer)) != 0;

    protected override void OnEnabled() => AllList.Add(this);
    protected override void OnDisabled() => AllList.Remove(this);
}
