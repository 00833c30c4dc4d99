using Engine;

namespace VYRClient;

/// <summary>
/// A camera of its own for an introduction or a close look. While shots are on, only the latest of them sees. It sees as far to both
/// sides on a narrow screen as on the wide one that it was made for.
/// </summary>
public class CameraShot : Component
{
    const float ComposedAspect = 16 / 9f;

    static readonly List<CameraShot> Shots = [];

    /// <summary>Sees when no shot is on.</summary>
    public Camera? usual;

    protected override void OnEnabled()
    {
        GetComponent<Camera>()!.NarrowestAspect = ComposedAspect;
        Shots.Add(this);
        Choose();
    }

    protected override void OnDisabled()
    {
        Shots.Remove(this);
        Choose();
    }

    void Choose()
    {
        for (var i = 0; i < Shots.Count; i++)
            Shots[i].GetComponent<Camera>()!.Enabled = i == Shots.Count - 1;
        if (usual != null)
            usual.Enabled = Shots.Count == 0;
    }
}
