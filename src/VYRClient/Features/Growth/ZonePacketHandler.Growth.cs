/*
 * Sends growth and rune requests and applies the server's replies to the local data. Each reply
 * handler first deals with a refusal, showing its message and restoring the UI. On success it
 * changes the stored growth or runes, gives the character the difference in stats, and then
 * refreshes the windows. The stat totals must be read both before and after the stored data
 * changes, because that difference is what reaches the character.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    /// <param name="gpUseList">the points to add to each stat</param>
    public static void SendGrowPointUse(List<StatGrow> gpUseList) => NetworkManager.Instance.SendPacket(new CS_StatGrowPoint_Use { gpUseList = gpUseList });

    public static void SendGrowPointReset() => NetworkManager.Instance.SendPacket(new CS_StatGrowPoint_Reset());

    /// <param name="step">the rune's next step</param>
    public static void SendStatRuneUse(int statRuneGroupId, int step) =>
        NetworkManager.Instance.SendPacket(new CS_StatRune_Use { statRuneGroupId = statRuneGroupId, step = step });

    [Packet(13201, typeof(SC_StatGrowPoint_Use))]
    public void Process_SC_GROWPOINT_USE(IPacket packet)
    {
        var recv = (SC_StatGrowPoint_Use)packet;
        if (recv.result != eCommonResult.Success)
        {
            PacketMsgHandler.ShowMsg(recv);
            // Needed after a refusal too: the panel emptied its rows when it sent the points, and
            // this rebuilds them from the unchanged levels.
            RefreshGrowth();
            return;
        }
        ChangeGrowthAndStats(() => AccountInfo.Instance.SetStatGrowList(recv.statGrowList));
    }

    [Packet(13203, typeof(SC_StatGrowPoint_Reset))]
    public void Process_SC_GROWPOINT_RESET(IPacket packet)
    {
        var recv = (SC_StatGrowPoint_Reset)packet;
        if (recv.result != eCommonResult.Success)
        {
            PacketMsgHandler.ShowMsg(recv);
            RefreshGrowth();
            return;
        }
        var character = AccountInfo.Instance.GetCurrentCharaceter();
        // Read before the change below, which sets gp to totalGP and would make this 0. A total of
        // 50 with 20 unspent returns 30.
        var returned = character is null ? 0 : character.totalGP - character.gp;
        ChangeGrowthAndStats(() =>
        {
            AccountInfo.Instance.ClearStatGrowList();
            character?.gp = character.totalGP;
        });
        // Must be set before the popup opens, so that it shows the result view instead of offering
        // another reset.
        PopupStatReset.isResetMode = false;
        var popup = UIManager.Open<PopupStatReset>();
        if (popup != null)
            popup.RefreshResult(returned);
    }

    [Packet(3651, typeof(SC_StatRune_Use))]
    public void Process_SC_STATRUNE_USE(IPacket packet)
    {
        var recv = (SC_StatRune_Use)packet;
        var popup = UIManager.Find<PopupStatRuneUp>();
        if (recv.result != eCommonResult.Success)
        {
            if (popup != null)
                popup.SetNoResult(); // unblocks the input
            PacketMsgHandler.ShowMsg(recv);
            return;
        }
        var diff = new Stat();
        // Builds new total minus old total in three steps around the replacement: a stat going
        // from 10 to 13 is first -10, then +3. Moving SetStatRune out of the middle would make the
        // difference zero.
        diff.SubStat(StatRuneManager.instance.GetTotalStat());
        StatRuneManager.instance.SetStatRune(recv.statRune);
        diff.AddStat(StatRuneManager.instance.GetTotalStat());
        ChangeOwnStat(diff);
        var isLevelUp = AnnounceRuneLevel(recv.statRune);
        UIManager.Refresh<PopupCharacterStatus>();
        if (popup != null)
            popup.Success(isLevelUp);
    }

    /// <summary>Shows a toast if a rune has reached a new level. False if the level is unchanged.</summary>
    static bool AnnounceRuneLevel(StatRune rune)
    {
        var table = DataManager.Instance.loaderStatRune;
        // Announces nothing if either step has no table row, as for a first step without a
        // predecessor, or if both steps share a level. Going from level 2 to level 3 passes.
        if (table.GetStatRuneData(rune.statRuneGroupId, rune.step - 1) is not { } before
            || table.GetStatRuneData(rune.statRuneGroupId, rune.step) is not { } now || before.level >= now.level)
            return false;
        // Reads the table row of the previous step, which says whether the upgrade raises the rune's grade.
        var hasRaisedGrade = before.isUpgrade == 1;
        Toast.Show(Localization.Get(hasRaisedGrade ? "UI_StatRune_UpgradeSuccess" : "UI_StatRune_LevelUpSuccess"));
        return true;
    }

    /// <summary>Changes the spent growth points, and updates the character's stats.</summary>
    static void ChangeGrowthAndStats(Action change)
    {
        Stat before = new(), diff = new();
        AccountInfo.Instance.GetAddedStatbyStatGrow(ref before);
        // Must run between the two readings; diff then holds the new total, and subtracting the
        // old one leaves just the change.
        change();
        AccountInfo.Instance.GetAddedStatbyStatGrow(ref diff);
        diff.SubStat(before);
        ChangeOwnStat(diff);
        // Runs after the change, because the alarm depends on the new levels and the free points.
        PopupCharacterStatusUp.CheckStatUpEnable();
        RefreshGrowth();
    }

    static void RefreshGrowth()
    {
        UIManager.Refresh<PopupCharacterStatus>();
        UIManager.Refresh<PopupCharacterStatusUp>();
    }

    static void ChangeOwnStat(Stat diff)
    {
        var own = ZonePlayer.OwnCharacter;
        // Without a spawned character the stored data is still updated; SpawnInitCharacterAiPC
        // reads the growth and rune totals when it initializes one.
        if (own != null)
            own.CalcStat(diff, updateEvent: true);
    }
}
