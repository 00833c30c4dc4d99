namespace VYRClient;

/// <summary>Module of models that play single clips by themselves, such as doors.</summary>
public class AnimatorObjectModule : AnimatorModule
{
    public override eAnimatorType GetAnimatorType() => eAnimatorType.Legacy;
}
