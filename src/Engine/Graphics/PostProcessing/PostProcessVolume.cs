namespace Engine;

/// <summary>A profile for cameras whose <see cref="PostProcessLayer.VolumeMask"/> contains the object's layer.</summary>
public sealed class PostProcessVolume : Component
{
    static readonly List<PostProcessVolume> AllList = [];

    /// <summary>The enabled volumes, in the order in which they were enabled.</summary>
    public static IReadOnlyList<PostProcessVolume> All => AllList;

    public PostProcessProfile? Profile { get; set; }

    public bool IsIn(int layerMask) => (layerMask & (1 << Object.Layer)) != 0;

    protected override void OnEnabled() => AllList.Add(this);
    protected override void OnDisabled() => AllList.Remove(this);
}
