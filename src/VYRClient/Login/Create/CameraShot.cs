using Engine;

namespace VYRClient;

/// <summary>A camera view for character creation. Of the active shots, only the most recently enabled one renders.</summary>
public class CameraShot : Component
{
    /// <summary>Aspect ratio for which the shots were made. Narrower screens show the same width.</summary>
    const float ComposedAspect = 16 / 9f;

    static readonly List<CameraShot> Shots = [];

    /// <summary>Camera that renders while no shot is active.</summary>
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
