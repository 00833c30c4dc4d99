/*
 * Shows a hunting area's number, recommended level and name as the heading of an entry that folds.
 * The heading has separate labels for the folded and the unfolded look. SetFrom fills both, so
 * ShowFoldState just switches between two groups and needs no data.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>List entry of a hunting area. It expands to show the area's wanted quests.</summary>
public class ListCardQuestWanted : FoldingCard
{
    static readonly string[] Looks = ["fold", "unFold"];

    int[] _zoneQuestsDefaultIDs = [];

    public void SetFrom(int zoneID, int areaID, int recommendLv, int questNumber, int[] zoneQuestsDefaultIDs)
    {
        _zoneQuestsDefaultIDs = zoneQuestsDefaultIDs;
        var area = DataManager.Instance.loaderZoneSetting.GetAreaSettingData(zoneID, areaID);
        foreach (var look in Looks)
        {
            // Pads the number to three digits, so 7 becomes 007.
            SetLabel($"label_num_{look}", $"{questNumber:000}");
            SetLabel($"label_lv_{look}", $"Lv.{recommendLv}");
            SetLabel($"label_areaName_{look}", area is null ? "" : Localization.Get(area.areaNameKey));
        }
    }

    /// <summary>
    /// The journal uses this to find the entry that contains the player's running quest.
    /// </summary>
    public bool ContainZoneQuestDefaultID(int zoneQuestDefaultID) => _zoneQuestsDefaultIDs.Contains(zoneQuestDefaultID);

    protected override void ShowFoldState()
    {
        SetVisible("group_labels_fold", foldState == FoldState.Fold);
        SetVisible("group_labels_unFold", foldState == FoldState.UnFold);
    }
}
