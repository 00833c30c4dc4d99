using VYRShareLib;

// In a separate namespace, because VYRShareLib also has a class named CharStatusEffect.
namespace VYRClient.Tasks;

/// <summary>Asks the server to apply or remove a status effect on the characters in <see cref="charIdList"/>.</summary>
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
