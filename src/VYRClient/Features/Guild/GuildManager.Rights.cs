/*
 * Answers whether the player may carry out a guild action, using the player's member entry, the
 * rights row of that rank and the guild itself. SetMemberMe fills member_me and myMemberData;
 * while they are null, the checks that need them refuse. Checks with an errMsg chain their
 * conditions with &&, so the first one that fails decides the message and the order of conditions
 * matters.
 */
using Engine;
using VYRShareLib;
using static VYRClient.Checks;

namespace VYRClient;

// Checks the player's rights in the guild. Some checks fail with an empty error message.
public partial class GuildManager
{
    const float SecondsBetweenLists = 10;

    static GuildCreationLimit CreationLimit => DataManager.Instance.GetGuildCreateLimitData();

    public bool IsHaveDissolutionAuthority() => myMemberData?.guildDissolution == 1;
    public bool IsHaveMasterDelegateAuthority() => myMemberData?.masterDelegate == 1;
    public bool IsHaveUseNoticeAuthority() => myMemberData?.useNotice == 1;
    /// <summary>
    /// One of the three rights is enough here. Which members can really be moved depends on both
    /// positions, which GuildUtil.IsCanChangePos checks.
    /// </summary>
    public bool IsHavePosChangeAuthority() => myMemberData is { subMasterChange: 1 } or { managerChange: 1 } or { memberChange: 1 };
    public bool IsHaveDeporatationAuthority() => myMemberData is { subMasterDeportation: 1 } or { managerDeportation: 1 } or { memberDeportation: 1 };
    public bool IsHavePermitAuthority() => myMemberData?.guildPermit == 1;
    public bool IsHaveGuildInvitationAuthority() => myMemberData?.guildInvitation == 1;

    public bool IsMaster() => member_me?.IsMaster() == true;
    /// <summary>
    /// For a guild with id 7, a masterGuildId of 0 or 7 passes and 9 fails.
    /// </summary>
    public bool IsAllianceMaster() => IsMaster() && myGuild is not null && (myGuild.masterGuildId == 0 || myGuild.masterGuildId == myGuild.id);
    /// <summary>
    /// Init sets lastUpdatedTime to 0, which allows an update at once. After an update at 100
    /// seconds, the next is allowed from 110.
    /// </summary>
    public bool IsCanUpdateList() => lastUpdatedTime <= 0 || Clock.Time >= lastUpdatedTime + SecondsBetweenLists;

    /// <summary>Always true, because the server checks the cooldown of teleports to guild members.</summary>
    public bool IsMoveToMemberCoolTime() => true;

    public bool IsCanSecession(out string errMsg) =>
        myMemberData is null ? FailsWithoutReason(out errMsg) : Allows(myMemberData.guildSecession != 0, "UIGuildMsgNoAuthorityQuit", out errMsg);

    /// <summary>
    /// Gold and level may equal their limits. Titles are compared by their byte values, so the
    /// enum's numeric order must be the order of rank. The title is checked last and needs a loaded
    /// character, because PC is used without a null check.
    /// </summary>
    public bool IsCanGuildCreate(out string errMsg)
    {
        var limit = CreationLimit;
        return Allows(!IsJoinedGuild(), "UIGuildMsgAlreadyEnrolled", out errMsg)
            && Allows(Wallet.Gold >= limit.guildCreateGold, "UIGuildMsgGoldCondition", out errMsg, limit.guildCreateGold.ToStringCurrency())
            && Allows(ZonePlayer.Instance.PCLevel >= limit.guildCreateLevel, "UIGuildMsgLevelCondition", out errMsg, limit.guildCreateLevel)
            && Allows(!IsJoinRequest(), "UIGuildMsgPreviouslyEnrolledtoCancel", out errMsg)
            && Allows((byte)ZonePlayer.Instance.PC!.GetCharacterAi().nobleTitle >= (byte)limit.guildCreateNobleTitle, "UIGuildMsgTitleCondition", out errMsg,
                limit.guildCreateNobleTitle);
    }

    public bool IsCanAutoJoinPermit(out string errMsg) => Allows(myMemberData is { autoGuildPermit: not 0 }, "UIGuildMsgNoAuthorityEditAutoApproval", out errMsg);

    /// <summary>
    /// Fewer than two entries may be left in the member list: the master alone gives 1 and passes,
    /// one more member gives 2 and fails.
    /// </summary>
    public bool IsCanDissolution(out string errMsg) => myGuild is null
        ? FailsWithoutReason(out errMsg)
        : Allows(IsHaveDissolutionAuthority(), "UIGuildMsgNoAuthorityClosing", out errMsg)
            && Allows(myGuildMemberList.Count < 2, "UIGuildMsgNoClosingMemberLeft", out errMsg);

    /// <summary>
    /// Only a vice master can take over, and must have reached the level that creating a guild
    /// requires.
    /// </summary>
    public bool IsCanMasterAppoint(int targetPos, int targetLevel, out string errMsg) =>
        Allows(IsHaveMasterDelegateAuthority(), "UIGuildMsgNoHandOverAuthority", out errMsg)
        && Allows(targetPos == (int)eGuildMemberPosition.ViceMaster, "UIGuildMsgHandOverAuthorityLimitedViceManager", out errMsg)
        && Allows(targetLevel >= CreationLimit.guildCreateLevel, "UIGuildMsgGuildManagerRequireLevel", out errMsg, CreationLimit.guildCreateLevel);

    /// <summary>
    /// Looks only at the target, not at the player's rights; GuildUtil.GetChangePositionCommand
    /// covers those.
    /// </summary>
    public bool IsCanChangePosition(int targetPos, string? targetName, out string errMsg) => member_me is null
        ? FailsWithoutReason(out errMsg)
        : Allows(targetPos != (int)eGuildMemberPosition.Master, "UIGuildMsgNoPromoteGuildManager", out errMsg)
            && Allows(targetName != member_me.charName, "UIGuildMsgNoPromoteMyself", out errMsg);

    /// <summary>
    /// On success, banishCommand holds the eGuildCommand to send. On every failure it is 0 and
    /// errMsg tells why, or is empty if the player's member entry is missing.
    /// </summary>
    public bool IsCanBanish(int targetPos, string? targetName, out int banishCommand, out string errMsg)
    {
        banishCommand = 0;
        if (member_me is null)
            return FailsWithoutReason(out errMsg);
        if (!Allows(targetPos != (int)eGuildMemberPosition.Master, "UIGuileMsgNoGuildManagerOutcast", out errMsg)
            || !Allows(targetName != member_me.charName, "UIGuileMsgNoOutcastSelf", out errMsg))
            return false;
        // The cast makes None the failing case below, which relies on eGuildCommand.None being 0.
        banishCommand = (int)GuildUtil.GetBanishCommand((eGuildMemberPosition)member_me.memberRank, (eGuildMemberPosition)targetPos);
        return Allows(banishCommand != 0, "UIGuileMsgNoOutcastAuthority", out errMsg);
    }

    public bool IsCanEditNotice(out string errMsg) => Allows(IsHaveUseNoticeAuthority(), "UIGuildMsgNoAuthorityEdit", out errMsg);
    public bool IsCanJoinAccept(out string errMsg) => Allows(IsHavePermitAuthority(), "UIGuildMsgNoAuthorityForApproval", out errMsg);
    public bool IsCanJoinRefuse(out string errMsg) => Allows(IsHavePermitAuthority(), "UIGuildMsgNoAuthorityForReject", out errMsg);

    /// <summary>Returns false with an empty error message, for checks that run before the guild's data has arrived.</summary>
    static bool FailsWithoutReason(out string errMsg)
    {
        errMsg = "";
        return false;
    }
}
