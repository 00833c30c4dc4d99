using System.Numerics;
using VYRShareLib;
using eDamageType = VYRClient.WorldDamageCard.eDamageType;

namespace VYRClient;

// Parts that show for a moment: damage numbers and speech bubbles.
public partial class WorldCharacterBillBoard
{
    /// <summary>Square of the distance in metres up to which speech bubbles with text show.</summary>
    const float showChatBoxDistance = 900;

    const float ChatBoxAboveName = 50;

    /// <summary>Sorting order of the newest bubble.</summary>
    internal static int chatCount;

    readonly List<WorldDamageCard> _damageCards = new(4);
    readonly Action<WorldDamageCard> _damageEndCallback;
    WorldChatBox? chatBox;
    WorldEmojiBox? emojiBox;

    public WorldCharacterBillBoard() => _damageEndCallback = DamageEndCallback;

    public IReadOnlyList<WorldDamageCard> DamageCards => _damageCards;
    public WorldChatBox? ChatBox => chatBox;
    public WorldEmojiBox? EmojiBox => emojiBox;

    public void HandleDamageEvent(eActionResultType type, int damage, bool isCri, int combo, Vector3 attackerPos)
    {
        if (Character is not { IsModelVisible: true } zcc || !zcc.IsShowDamageUI())
            return;
        // Checks for heals before misses, because a heal of 0 is not a miss.
        var kind = type switch
        {
            eActionResultType.Cancel => eDamageType.Cancel,
            eActionResultType.SkillHeal or eActionResultType.ItemHeal or eActionResultType.DOTHeal => eDamageType.Heal,
            _ when type == eActionResultType.Miss || damage == 0 => eDamageType.Miss,
            _ when isCri => eDamageType.Critical,
            eActionResultType.NormalAttack => eDamageType.Damage,
            _ => eDamageType.Skill,
        };
        var alwaysShow = zcc.charAi.IsUncommonMonster();
        ShowDamageCard(kind, damage, combo, attackerPos, alwaysShow);
        // Shows a second card for a critical hit, with a word above the number.
        if (kind == eDamageType.Critical)
            ShowDamageCard(eDamageType.Critical_I, damage, combo, attackerPos, alwaysShow);
    }

    /// <summary>Shows damage that the player or a party member takes.</summary>
    public void HandlePCHurtDamage(int damage, bool isCri, int combo, Vector3 attackerPos) =>
        ShowDamageCard(damage != 0 ? eDamageType.HurtDamage : eDamageType.Evasion, damage, combo, attackerPos, alwaysShow: false);

    /// <param name="userChat">true if a player speaks, false for an NPC or monster</param>
    /// <param name="worldChat">whether the message was sent to the world channel, which the player can hide</param>
    public void HandleChatBoxEvent(string msg, bool userChat, bool worldChat)
    {
        CloseChatBox();
        if (!enable)
            return;
        var isHiddenWorldChat = userChat && worldChat && GameConfig.Account is not { clientSave.showWorldChatBox: true };
        // Shows emojis at any distance, and even if the player hides the world chat.
        if (WorldEmojiBox.FindEmoji(msg) is not null)
        {
            emojiBox = PopPart<WorldEmojiBox>(y: 0);
            SetChatBoxPosition(emojiBox, height: 0);
            emojiBox.SetChatBox(msg, CloseChatBox);
        }
        else if (IsWithinEarshot() && !isHiddenWorldChat)
        {
            chatBox = PopPart<WorldChatBox>(y: 0);
            SetChatBoxPosition(chatBox, ChatBoxAboveName);
            chatBox.SetChatBox(msg, CloseChatBox, userChat);
        }
        else
        {
            return;
        }
        RecordPart(eBillBoard.chat, isShown: true);
    }

    public void CloseChatBox()
    {
        PushPart(ref chatBox);
        PushPart(ref emojiBox);
        RecordPart(eBillBoard.chat, isShown: false);
    }

    void SetChatBoxPosition(WorldBillBoardCard bb, float height) => bb.AttachTo(Transform, nameCard != null ? nameCard.height + height : 0);

    bool IsWithinEarshot() =>
        ZonePlayer.OwnCharacter is { } own && Vector3.DistanceSquared(own.Transform.Position, Transform.Position) <= showChatBoxDistance;

    void ShowDamageCard(eDamageType type, int damage, int combo, Vector3 attakerPos, bool alwaysShow)
    {
        RecordPart(eBillBoard.damage, isShown: true);
        // Turns the billboard to the camera, because damage cards move along the billboard's axes.
        AxisUpdateLoop();
        var card = WorldDamageCard.CreateDamageCard(type);
        card.SetCanvasEventCamera(worldCamera);
        card.ShowDamageCard(type, Transform, damage, combo, attakerPos, _damageEndCallback, alwaysShow);
        _damageCards.Add(card);
    }

    void DamageEndCallback(WorldDamageCard card)
    {
        _damageCards.Remove(card);
        RecordPart(eBillBoard.damage, _damageCards.Count > 0);
    }

    void CloseDamages()
    {
        foreach (var card in _damageCards)
            card.UpdateEnd(runCallback: false);
        _damageCards.Clear();
        RecordPart(eBillBoard.damage, isShown: false);
    }
}
