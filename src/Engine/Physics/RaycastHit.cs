using System.Numerics;

namespace Engine;

public readonly record struct RaycastHit(Collider Collider, float Distance, Vector3 Point, Vector3 Normal);
