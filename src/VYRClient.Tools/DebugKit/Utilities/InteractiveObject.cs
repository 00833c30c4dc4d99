using Engine;

namespace M;

public class InteractiveObject : Component, IDamageable
{
    public float Damage { get; set; }
}
