namespace VYRClient;

/// <summary>Controls the animator of a mount, which has no attack states.</summary>
public class AnimatorHorseModule : AnimatorCharModule
{
    public override eAnimatorModelType GetAnimatorModelType() => eAnimatorModelType.Horse;

    public override void BuildAniStateBehaviours(AniStateEventListener? enter, AniStateEventListener? update, AniStateEventListener? exit)
    {
        foreach (var behaviour in Behaviours())
            Hook(behaviour, enter, update, exit);
    }
}
