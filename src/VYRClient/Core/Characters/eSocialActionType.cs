namespace VYRClient;

/// <summary>Gestures that a character can make.</summary>
public enum eSocialActionType
{
    Idle1,
    IdleBattle1,
    Greet,
    Bow,
    Win,
    Lost,
    Happy,
    Angry,
    Sad,
    Dance,
    Provoke,
    Charge,
    Affirm,
    Denial,
    pleasure,
    Stand,
    __MAX__,
}
