using VYRShareLib;

namespace VYRClient;

/// <summary>Opens the popup for a dialogue, or for an interaction with an object.</summary>
public static class PopUpMessageNPC
{
    /// <summary>Names of the dialogue popups, indexed by <see cref="NPCTalkTriggerData.uiType"/>.</summary>
    static readonly string[] Popups =
    [
        UIName.POPUP_MESSAGE_NPC_00, UIName.POPUP_MESSAGE_NPC_MAIN, UIName.POPUP_MESSAGE_NPC_PROGRESS, UIName.POPUP_MESSAGE_NPC_SUB, UIName.POPUP_MESSAGE_NPC_SCROLL,
    ];

    /// <summary>Opens a dialogue, or the next part of a running dialogue.</summary>
    /// <param name="zid">actor id of the speaker; 0 if the dialogue belongs to no actor</param>
    /// <param name="originTalkId">0 for a new dialogue, otherwise the id of the running dialogue's first part</param>
    /// <returns>id of the popup; 0 if none opens</returns>
    public static int Show(int id, int zid = 0, int charid = 0, int originTalkId = 0, ZoneCharacterControl? zccForLookAt = null)
    {
        // Turns the speaker to the player, even if this method opens no dialogue.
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
