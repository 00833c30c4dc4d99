using Engine;

namespace VYRClient;

/// <summary>Sits on the states that draw and sheathe a weapon: they do not count as what the character is doing.</summary>
public class WeaponAniStateBehaviour : AniStateDelegate
{
    public override void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer) { }
    public override void OnStateExit(Animator animator, AnimatorStateInfo state, int layer) { }
}
