namespace VYRClient;

/// <summary>Plays a greeting, a bow or the like.</summary>
public class SocialActionCharacter : iActionCharacter
{
    public eSocialActionType socialAction;

    protected override string GetActionName() => socialAction.ToString();
    protected override void Play(ZoneCharacterControl character, string actionName) => character.PlaySocialAction(actionName);
}
