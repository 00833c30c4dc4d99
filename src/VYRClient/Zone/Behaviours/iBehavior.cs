using VYRShareLib;

namespace VYRClient;

/// <summary>The calls that a <see cref="ZoneCharacterBehavior"/> forwards to its current behaviour.</summary>
public interface iBehavior
{
    BehaviorID behaviorID { get; }

    void PushToPool();
    void Init(ZoneCharacterBehavior zcb);

    /// <summary>Enables or disables the behaviour. May be called with the same value twice in a row.</summary>
    void SetEnable(bool isEnable);

    /// <summary>Starts the interaction with the character, usually when the player has selected and reached it.</summary>
    void OnSelect();

    /// <summary>Handles a state that the server sends.</summary>
    void OnState(eObjectActionType type);

    /// <summary>Handles a state that only the client knows, for example to change an effect.</summary>
    void OnState(int stateID);

    /// <summary>Runs when the server has rejected the player's request for this object.</summary>
    void OnObjectActionRefused();

    void OnCreateModel();
    void OnChangeModel();
    void OnDeleteModel();
    void OnCreateUIBillBoard();
    bool CanSelect();
    void OnFailTrySelect();
    void OnZoneCharacterBehaviorEnable(bool enable);

    /// <summary>Whether the player can interact with the character, once he has reached it.</summary>
    bool CanInteraction();
}
