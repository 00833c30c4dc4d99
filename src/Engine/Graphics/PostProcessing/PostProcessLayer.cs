namespace Engine;

/// <summary>Applies the profile of a <see cref="PostProcessVolume"/> to the image of the camera on its object.</summary>
public sealed class PostProcessLayer : Component
{
    public int VolumeMask { get; set; } = Layers.Mask(Layers.PostEffect);

    /// <summary>Returns the profile of the latest volume, or null if it has no effect.</summary>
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
