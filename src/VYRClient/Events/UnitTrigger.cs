/*
 * Relays news of characters to whoever has subscribed: each On method raises its event with the
 * arguments unchanged. Nothing is stored, so a late subscriber misses earlier calls, and a call
 * without subscribers does nothing.
 */
namespace VYRClient;

/// <summary>Tells of the characters of a zone.</summary>
public partial class UnitTrigger
{
    public delegate void UnitCreateTriggerDelegate(int zid, int chaid);
    public delegate void UnitCreateModelTriggerDelegate(int zid, int chaid, bool myPlayer, bool changeModel);

    public event UnitCreateTriggerDelegate? onCreatePlayer;
    public event UnitCreateTriggerDelegate? onDeletePlayer;
    public event UnitCreateModelTriggerDelegate? onCreateModel;

    public void OnCreatePlayer(int zid, int chaid) => onCreatePlayer?.Invoke(zid, chaid);
    public void OnDeletePlayer(int zid, int chaid) => onDeletePlayer?.Invoke(zid, chaid);
    public void OnCreateModel(int zid, int chaid, bool myPlayer, bool changeModel) => onCreateModel?.Invoke(zid, chaid, myPlayer, changeModel);
}
