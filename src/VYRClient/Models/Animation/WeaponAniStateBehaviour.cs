using Engine;

namespace VYRClient;

/// <summary>Behaviour of animator states that draw or sheathe a weapon. Raises no events when they begin or end.</summary>
public class WeaponAniStateBehaviour : AniStateDelegate
{
    public override void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer) { }
    public override void OnStateExit(Animator animator, AnimatorStateInfo state, int layer) { }
}
