/*
 * Answers both queries with false, whatever the id or the character's state, and lets the model,
 * pool and billboard calls return without changing anything.
 */
namespace VYRClient;

public partial class ZoneCharacterBehavior
{
    public bool IsBehavior(BehaviorID id) => false; // TODO(Zone)
    public bool HasInteraction() => false; // TODO(Zone)
    public void SetBehaviroCreateModel() { } // TODO(Zone)
    public void SetBehaviroChangeModel() { } // TODO(Zone)
    public void SetBehaviroDeleteModel() { } // TODO(Zone)
    public void OnPushToPool() { } // TODO(Zone)
    public void OnCreateUIBillBoard() { } // TODO(Zone)
}

public enum BehaviorID { None } // TODO(Zone)
