using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Moves a particle emitter with the camera, so that few particles are enough.</summary>
public class DriftingAir : Component, IEachFrame
{
    /// <summary>Metres from the camera to the emitter.</summary>
    const float Ahead = 11;

    /// <summary>Movement in metres per frame that counts as a teleport. Particles then fill the air at once.</summary>
    const float Leap = 20;

    /// <summary>Metres between camera and parent object at which emission stops; 0 for never.</summary>
    public float reach;

    ParticleSystem _particles = null!;

    protected override void OnWake() => _particles = GetComponent<ParticleSystem>()!;

    public void EachFrame()
    {
        if (Camera.Main is not { } camera)
            return;
        var eye = camera.Transform.Position;
        var middle = eye + camera.Transform.Forward * Ahead;
        _particles.Prewarm = Vector3.Distance(middle, Transform.Position) > Leap;
        Transform.Position = middle;
        if (_particles.Prewarm)
            _particles.StopAndClear();
        if (reach > 0 && Vector3.Distance(eye, Transform.Parent!.Position) > reach)
            _particles.StopEmitting();
        else if (!_particles.IsEmitting)
            _particles.Play();
    }
}
