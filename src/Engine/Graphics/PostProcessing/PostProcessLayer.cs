namespace Engine;

/// <summary>Has the picture of the camera on its object worked over by the profile of a volume.</summary>
public sealed class PostProcessLayer : Component
{
    public int VolumeMask { get; set; } = Layers.Mask(Layers.PostEffect);

    /// <summary>The profile of the latest volume; none when there is nothing to do.</summary>
    public static PostProcessProfile? ProfileFor(Camera camera)
    {
        if (camera.GetComponent<PostProcessLayer>() is not { Enabled: true } layer)
            return null;
        for (var i = PostProcessVolume.All.Count - 1; i >= 0; i--)
        {
            if (PostProcessVolume.All[i].IsIn(layer.VolumeMask))
                return PostProcessVolume.All[i].Profile is { IsIdle: false } profile ? profile : null;
        }
        return null;
    }
}
