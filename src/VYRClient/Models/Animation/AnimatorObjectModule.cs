namespace VYRClient;

/// <summary>Module of models that play single clips without an animator, such as gates.</summary>
public class AnimatorObjectModule : AnimatorModule
{
    public override eAnimatorType GetAnimatorType() => eAnimatorType.Legacy;
}
