namespace VYRClient;

/// <summary>Serves models that play single clips by themselves, such as doors.</summary>
public class AnimatorObjectModule : AnimatorModule
{
    public override eAnimatorType GetAnimatorType() => eAnimatorType.Legacy;
}
