using Engine;

namespace VYRClient;

/// <summary>Behaviour of the states that draw and sheathe a weapon. They do not count as the character's current action.</summary>
public class WeaponAniStateBehaviour : AniStateDelegate
{
    public override void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer) { }
    public override void OnStateExit(Animator animator, AnimatorStateInfo state, int layer) { }
}
