using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Scales the character stands down while the screen is too narrow for all of them.</summary>
public sealed class NarrowStands : Component
{
    const float BelowAspect = 1.4f;

    float _scale = 1;

    /// <param name="root">object whose child "CH" is the parent of the stands; without that child, nothing happens</param>
    public static void Fit(SceneObject root, float scale)
    {
        if (root.Transform.Find("CH") is not { } stands)
            return;
        var narrow = stands.Object.GetOrAdd<NarrowStands>();
        narrow._scale = scale;
        narrow.Fit();
    }

    protected override void OnEnabled()
    {
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Screen.Resized -= Fit;

    void Fit() => Transform.LocalScale = new Vector3(Screen.Aspect < BelowAspect ? _scale : 1);
}
