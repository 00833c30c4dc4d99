using VYRShareLib;

namespace VYRClient;

/// <summary>What a <see cref="ZoneCharacterBehavior"/> asks of its current behaviour.</summary>
public interface iBehavior
{
    BehaviorID behaviorID { get; }

    void PushToPool();
    void Init(ZoneCharacterBehavior zcb);

    /// <summary>May be told the same twice in a row.</summary>
    void SetEnable(bool isEnable);

    /// <summary>The player has touched the character and reached it.</summary>
    void OnSelect();

    /// <summary>A state from the server.</summary>
    void OnState(eObjectActionType type);

    /// <summary>A state that only this client knows of.</summary>
    void OnState(int stateID);

    /// <summary>The server has refused what the player wanted to do with the object.</summary>
    void OnObjectActionRefused();

    void OnCreateModel();
    void OnChangeModel();
    void OnDeleteModel();
    void OnCreateUIBillBoard();
    bool CanSelect();
    void OnFailTrySelect();
    void OnZoneCharacterBehaviorEnable(bool enable);

    /// <summary>It is worth walking there.</summary>
    bool CanInteraction();
}
