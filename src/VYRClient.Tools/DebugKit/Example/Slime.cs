/*
 * Loses HP by the damage of whatever enters its trigger and destroys that object. Falling below a
 * Y of -100 sets HP to 0, so both ways of dying go through the HP setter.
 */
using Engine;
using M;
using VYRClient;

namespace Dowlit;

public class Slime : InteractiveObject, IEachFrame, ITriggerEvents
{
    public Action? DeadAction;

    float _HP = 2;

    public float HP
    {
        get => _HP;
        set
        {
            // Only the step from above 0 to 0 or less counts as dying, so a further hit doesn't
            // raise DeadAction again.
            var dies = _HP > 0 && value <= 0;
            _HP = value;
            if (!dies)
                return;
            DeadAction?.Invoke();
            Destroy(Object);
        }
    }

    void IEachFrame.EachFrame()
    {
        if (Transform.Position.Y < -100)
            HP = 0;
    }

    void ITriggerEvents.OnTriggerEntered(Collider probe)
    {
        HP -= probe.GetComponent<IDamageable>()?.Damage ?? 0;
        Destroy(probe.Object);
    }

    void ITriggerEvents.OnTriggerLeft(Collider probe) { }

    protected override void OnWake() => Debug.RegistInstance(this);
}
