using VYRShareLib;

// Apart, because the shared rules have a class of this name.
namespace VYRClient.Tasks;

/// <summary>Has the server give a status effect to the zone's characters of some kinds, or take it away.</summary>
public class CharStatusEffect : ScenarioTask
{
    public enum eSetState { Apply, Remove }

    public List<int> charIdList = [];
    public int statusEffectId;
    public eSetState set;

    public override SyncTask ToSyncNode(int id) => SyncNode(id, eSyncTaskType.StatusEffect, [set, statusEffectId, .. charIdList.Cast<object>()]);

    protected override void OnExecute()
    {
        if (charIdList.Count > 0)
            SendSyncEvent();
        EndAction(charIdList.Count > 0);
    }
}
