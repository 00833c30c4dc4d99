namespace VYRClient;

/// <summary>Plays a gesture, such as a greeting or a bow.</summary>
public class SocialActionCharacter : iActionCharacter
{
    public eSocialActionType socialAction;

    protected override string GetActionName() => socialAction.ToString();
    protected override void Play(ZoneCharacterControl character, string actionName) => character.PlaySocialAction(actionName);
}
