using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Steers the body of its object by the keys, while that falls at an even speed.</summary>
public class Move : Component, IFixedStep
{
    public float speed = 7, gravity = -0.4f;

    public void FixedStep() => GetComponent<RigidBody>()!.Velocity = new Vector3(InputAxes.Get("Horizontal"), gravity, InputAxes.Get("Vertical")) * speed;
}
