using Engine;

namespace VYRClient;

/// <summary>Marks an object, so that the lobby scenes can find it by its key.</summary>
public class LobbyDirectorComponent : Component
{
    public LobbyManager.eObjectKey type;
    public LobbyManagerCreate.eObjectKey typeCreate;
    public Animator? animator;

    /// <summary>Name of the animator trigger to set, or the key of a control in the creation window.</summary>
    public string triggerName = "";

    protected override void OnEnabled()
    {
        if (typeCreate == LobbyManagerCreate.eObjectKey.AnimationEnableTrigger)
            Playtrigger();
    }

    protected override void OnDisabled()
    {
        if (typeCreate == LobbyManagerCreate.eObjectKey.AnimationDisableTrigger)
            Playtrigger();
    }

    /// <summary>Clears all triggers of <see cref="animator"/>, then sets <see cref="triggerName"/>.</summary>
    public void Playtrigger()
    {
        if (animator == null)
            return;
        foreach (var parameter in animator.Parameters)
        {
            if (parameter.Kind == ParameterKind.Trigger)
                animator.ResetTrigger(parameter.Hash);
        }
        animator.SetTrigger(Animator.HashOf(triggerName));
    }
}
