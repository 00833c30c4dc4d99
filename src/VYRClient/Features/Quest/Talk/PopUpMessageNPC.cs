using VYRShareLib;

namespace VYRClient;

/// <summary>The one way into a talk.</summary>
public static class PopUpMessageNPC
{
    /// <summary>The popups by the uiType of a talk's row. Each is made once and serves every talk of its kind.</summary>
    static readonly string[] Popups =
    [
        UIName.POPUP_MESSAGE_NPC_00, UIName.POPUP_MESSAGE_NPC_MAIN, UIName.POPUP_MESSAGE_NPC_PROGRESS, UIName.POPUP_MESSAGE_NPC_SUB, UIName.POPUP_MESSAGE_NPC_SCROLL,
    ];

    /// <param name="zid">of the one who speaks; 0 for nobody in the zone</param>
    /// <param name="originTalkId">0 for a new talk; for a later row of a running one, the id that its end reports</param>
    /// <returns>The id of the popup; 0 when none opens, as when a talk with the same one is on the screen.</returns>
    public static int Show(int id, int zid, int charid, int originTalkId, ZoneCharacterControl? zccForLookAt)
    {
        if (zccForLookAt != null && zccForLookAt.GetCharacterAi().GetCharacterStatData()?.Npc is { isNotLookPCTalk: false })
            zccForLookAt.LookAt(ZonePlayer.OwnCharacter);
        if (DataManager.Instance.loaderEventTrigger.GetNPCTalkTriggerData(id) is not { } row || (uint)row.uiType >= Popups.Length)
            return 0;
        var ui = UIManager.Instance;
        if (originTalkId == 0 && Array.Exists(Popups, path => ui.GetUI(path) is PopUpMessageNPCBase talk && talk.IsShowFromNpc(zid)))
            return 0;
        if (ui.GetUI(Popups[row.uiType]) is not PopUpMessageNPCBase popup)
            popup = UIManager.GetUI<PopUpMessageNPCBase>(ui.CreateUI(Popups[row.uiType]))!;
        popup.SetMessageID(id, zid, charid, originTalkId);
        return popup.ID;
    }
}
