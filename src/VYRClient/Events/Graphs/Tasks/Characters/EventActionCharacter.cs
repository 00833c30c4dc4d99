namespace VYRClient;

/// <summary>Plays a character's event action by its name.</summary>
public class EventActionCharacter : iActionCharacter
{
    public string eventAction = "";

    protected override string GetActionName() => eventAction;
    protected override void Play(ZoneCharacterControl character, string actionName) => character.PlayEventAction(actionName);
}
