using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Moves its object's rigid body with the keys, while it falls at a constant speed.</summary>
public class Move : Component, IFixedStep
{
    public float speed = 7, gravity = -0.4f;

    public void FixedStep() => GetComponent<RigidBody>()!.Velocity = new Vector3(InputAxes.Get("Horizontal"), gravity, InputAxes.Get("Vertical")) * speed;
}
