using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Shows toasts and chat messages about the guild, and its name on name cards.
public partial class GuildManager
{
    const char MarkSeparator = '|';

    readonly Queue<string> _guildPopupMessageQueue = new();
    Coroutine? _coGuildMessage;
    DateTime canJoinDateAfterGuildSecession;

    static ref string ChatMarks => ref GameConfig.Character!.clientSave.guildSecessionMsg_ConfirmCharacter_Chat;
    static ref string ToastMarks => ref GameConfig.Character!.clientSave.guildSecessionMsg_ConfirmCharacter_Toast;
    static string? OwnName => ZonePlayer.OwnCharacter is { } own ? own.GetCharacterAi().GetName() : null;

    public static string AddCharacterMarkToText(string mark_text, string pc_name) => mark_text.Length == 0 ? pc_name : mark_text + MarkSeparator + pc_name;

    public static string RemoveCharacterMarkFromText(string mark_text, string pc_name)
    {
        var names = mark_text.Split(MarkSeparator);
        var text = "";
        for (var i = 0; i < names.Length; i++)
        {
            if (names[i] == pc_name)
                continue;
            text += names[i];
            // Adds a separator, except after the last name. If pc_name is the last name, a harmless separator remains.
            if (i < names.Length - 1)
                text += MarkSeparator;
        }
        return text;
    }

    /// <summary>Queues a toast.</summary>
    public void RefreshGuildMessageQueue(string strMsg)
    {
        _guildPopupMessageQueue.Enqueue(strMsg);
        StopCoroutine(_coGuildMessage);
        _coGuildMessage = StartCoroutine(UpdateGuildMessage());
    }

    /// <param name="guildSecessionDate">time at which the player left the last guild; MinValue if the player has never left one</param>
    public void SetGuildSecessionDate(DateTime guildSecessionDate)
    {
        if (guildSecessionDate == DateTime.MinValue)
        {
            canJoinDateAfterGuildSecession = DateTime.MinValue;
            ResetGameConfig_ShowGuildSecessionMessage();
            return;
        }
        var canAddDay = guildSecessionDate < DateTime.MaxValue.AddDays(-1);
        canJoinDateAfterGuildSecession = canAddDay ? guildSecessionDate.AddDays(1) : DateTime.MaxValue;
    }

    /// <summary>Whether the player has no guild and must wait until <see cref="canJoinDateAfterGuildSecession"/>. After the wait, allows its notices again.</summary>
    public bool CheckShowGuildSecessionMessage()
    {
        if (canJoinDateAfterGuildSecession == DateTime.MinValue || myGuild is not null)
            return false;
        if (GameManager.Instance.GetServerLocalTime() <= canJoinDateAfterGuildSecession)
            return true;
        ResetGameConfig_ShowGuildSecessionMessage();
        return false;
    }

    public void CheckAndShowGuildSecessionMessage_Chat()
    {
        // Shows this notice only once after the character leaves a guild.
        if (!CheckShowGuildSecessionMessage() || ContainShowMark_Chat())
            return;
        ChatManager.Instance.SystemNotifyOnBoth(Localization.Get("Guildpurgechatmeesage")!, eChatType.System);
        AddShowMarkToGameConfig_Chat();
    }

    public void CheckAndShowGuildSecessionMessage_Toast()
    {
        // Shows this notice only once after the character leaves a guild.
        if (!CheckShowGuildSecessionMessage() || ContainShowMark_Toast())
            return;
        Toast.Say("Guildpurgepagemeesage");
        AddShowMarkToGameConfig_Toast();
    }

    public void AddShowMarkToGameConfig_Chat() => AddMark(ref ChatMarks);
    public void AddShowMarkToGameConfig_Toast() => AddMark(ref ToastMarks);
    public void RemoveShowMarkToGameConfig_Chat() => RemoveMark(ref ChatMarks);
    public void RemoveShowMarkToGameConfig_Toast() => RemoveMark(ref ToastMarks);
    public bool ContainShowMark_Chat() => HasMark(ChatMarks);
    public bool ContainShowMark_Toast() => HasMark(ToastMarks);

    public void ResetGameConfig_ShowGuildSecessionMessage()
    {
        RemoveShowMarkToGameConfig_Chat();
        RemoveShowMarkToGameConfig_Toast();
    }

    /// <summary>Updates the guild's name and emblem on the player's name card.</summary>
    public void SetPlayerNameCard()
    {
        if (ZonePlayer.OwnCharacter is not { } own)
            return;
        own.GetCharacterAi().SetGuildName(myGuild?.name ?? "");
        own.GetCharacterAi().SetGuildEmblemId((int)(myGuild?.emblemId ?? 0));
        RefreshNameCard(own);
    }

    [PublicAPI] public void RefreshInfoChangedGuildUserNamecard(long guildID) => RefreshInfoChangedGuildUserNamecard([guildID]);

    public void RefreshInfoChangedGuildUserNamecard(HashSet<long> guildIDs)
    {
        foreach (var zcc in ZoneManager.Instance.ZCCList)
        {
            var ai = zcc.GetCharacterAi();
            if (ai.IsUser() && guildIDs.Contains(ai.guildId))
                RefreshNameCard(zcc);
        }
    }

    static void RefreshNameCard(ZoneCharacterControl zcc)
    {
        if (zcc.uiBillboard != null)
            zcc.uiBillboard.RefreshName(refreshPosition: true);
    }

    static bool HasMark(string marks) => OwnName is { } name && marks.Contains(name, StringComparison.Ordinal);

    static void AddMark(ref string marks)
    {
        if (OwnName is { } name && !HasMark(marks))
            marks = AddCharacterMarkToText(marks, name);
    }

    static void RemoveMark(ref string marks)
    {
        if (HasMark(marks))
            marks = RemoveCharacterMarkFromText(marks, OwnName!);
    }

    /// <summary>Shows the queued toasts one after another. Each waits until the shared toast box is hidden.</summary>
    IEnumerator UpdateGuildMessage()
    {
        while (_guildPopupMessageQueue.Count > 0)
        {
            var toast = UIManager.Find<PopupHudMessageBox>();
            var isToastShown = toast != null && toast.Object.ActiveInHierarchy;
            if (!isToastShown)
                Toast.Show(_guildPopupMessageQueue.Dequeue());
            yield return Waiters.Seconds(0.5f);
        }
        yield return null; // with an empty queue, the coroutine ends in the next frame
    }
}
