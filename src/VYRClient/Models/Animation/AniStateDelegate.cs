using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Raises events when an animator state begins and ends, and in each frame between.</summary>
public class AniStateDelegate : StateBehaviour
{
    /// <summary>Game time in seconds at which the state last began. Stays 0 for mounts and pets.</summary>
    public float timeStart;

    /// <summary>The action that the animator state plays, such as an attack.</summary>
    public eAniTrigger aniType;

    public event AniStateEventListener? onEnter, onExit, onUpdate;

    public override void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer) => onEnter?.Invoke(this, state);
    public override void OnStateUpdate(Animator animator, AnimatorStateInfo state, int layer) => onUpdate?.Invoke(this, state);
    public override void OnStateExit(Animator animator, AnimatorStateInfo state, int layer) => onExit?.Invoke(this, state);

    public virtual void Init() => onEnter = onExit = onUpdate = null;
}
