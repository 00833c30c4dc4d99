/*
 * Maps an NPC's type to the action that opens its window, and uses the same mapping to decide
 * whether the player can interact. CanInteraction and OnSelect both call CheckOrOpenDialog, which
 * gets a delegate from DialogOf and, elevators aside, runs it only when asked to open. A new NPC
 * type therefore needs a case in DialogOf, and one in GreetingOf if it has a sound. Apart from the
 * windows, enabling the behaviour starts the ambient talk and the flight card, and disabling it
 * stops both.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Opens the window for the NPC's type, such as a shop or a dialogue.</summary>
public class ZoneCharacterBehavior_OpenDialog : BehaviorBase<ZoneCharacterBehavior_OpenDialog>
{
    const int TaxSound = 75251, RestoreSound = 75253, StorageSound = 75255, ManorSound = 75257, PardonSound = 75261, FountainSound = 75262;

    readonly AmbientDialogue _talk = new();
    readonly FlightOffer _flight = new();

    public override BehaviorID behaviorID => BehaviorID.OpenDialog;

    static UIManager UI => UIManager.Instance;

    public override void Init(ZoneCharacterBehavior zcb)
    {
        _talk.Reset();
        base.Init(zcb);
    }

    public override void OnSelect() => CheckOrOpenDialog(isCheckOnly: false);

    public override bool CanInteraction() => CheckOrOpenDialog(isCheckOnly: true);

    /// <summary>Opens the NPC's window, or checks whether it has one. Dungeon and siege elevators always open theirs, and return false.</summary>
    public bool CheckOrOpenDialog(bool isCheckOnly)
    {
        // A null delegate means no interaction at all, so a quest NPC whose talkId is 0 ends here
        // with false.
        if (Rules.GetCharacterStatData() is not { Npc: { } npc } row || DialogOf(row, npc) is not { } open)
            return false;
        // Opens an elevator's window even if isCheckOnly is true, so that the player can open it from afar.
        if (npc.npcType is eNPCType.DungeonElevatorNPC or eNPCType.SiegeElevatorNPC)
        {
            open();
            return false;
        }
        if (isCheckOnly)
            return true;
        open();
        var greeting = GreetingOf(npc.npcType);
        // Shops also get 0 here, because OpenShop has already played their sound; a case for them
        // in GreetingOf would request a second one.
        if (greeting > 0)
            UI.PlayNpcTalkSoundEffect(greeting);
        return true;
    }

    protected override void OnEnable(bool isEnable)
    {
        if (isEnable)
        {
            // Both Start methods keep a coroutine that is already running, so enabling twice does
            // not start a second one.
            _talk.Start(_zoneCharBehavior);
            _flight.Start(_zoneCharBehavior);
        }
        else
        {
            _talk.Stop();
            _flight.Stop();
        }
    }

    /// <summary>Returns the action that opens the NPC's window, or null if it has none.</summary>
    Action? DialogOf(CharacterStatData row, NpcData npc)
    {
        var zId = Rules.zId;
        // The meaning of npcTypeValue depends on the NPC's type: a manor's id, for example.
        var value = npc.npcTypeValue;
        // A type whose "when" guard fails falls through to null. The guards thus decide
        // interactability too: the Latium NPC stops being interactable while its popup or the
        // progress widget is shown.
        return npc.npcType switch
        {
            eNPCType.Shop when ShopOf(npc) is { shopType: eShopType.BuyShop or eShopType.SellShop } shop => () => OpenShop(shop, zId),
            eNPCType.Storage => () => OpenStorage(zId),
            eNPCType.Teleporter => static () => UIManager.Open<WindowTeleportPVE>(),
            eNPCType.Quest when row.Interaction is { talkId: not 0 and var talkId } =>
                () => PopUpMessageNPC.Show(talkId, zId, Rules.charId, zccForLookAt: Rules.IsNpc() ? zoneCharControl : null),
            eNPCType.Latium_Potal when !PopupLatiumDungeon.IsShowUI() && !WidgetHudProgress.IsShowUI() =>
                () => PopupLatiumDungeon.Open(zId, Rules.GetLatiumEnterZoneIds()),
            eNPCType.Trevi => () => OfferBlessing(value),
            eNPCType.Craft => static () => UIManager.Open<WindowCraft>(),
            eNPCType.ManorManager => () => ManorManager.instance.OnTalkToManorManagerNpc(value, zId),
            eNPCType.ManorTaxManager => () => ManorManager.instance.OnTalkToManorTaxManagerNpc(value, zId),
            eNPCType.PkItemResotre => () => OpenRestore(zId),
            eNPCType.PkChaoPointRestore => static () => UIManager.Open<PopupPkGrade>(),
            eNPCType.DungeonNPC => () => OpenDungeon(zId),
            eNPCType.DungeonElevatorNPC => () => PopupDungeonElevator.Open(value),
            eNPCType.SiegeElevatorNPC => () => PopupSiegeElevator.Open(value),
            eNPCType.ColosseumElevatorNPC => () => ColosseumManager.instance.RequestColosseumInfo(zId),
            eNPCType.SoloInstanceDungeonNPC => () => ColosseumManager.instance.RequestSoloInstanceDungeonInfo(zId),
            eNPCType.MythSkillChangeNPC => () => WindowSkillChange.OpenShop(zId),
            eNPCType.ChristmasTreeNPC => () => WindowWish.Open(zId),
            _ => null,
        };
    }

    /// <summary>Returns the greeting sound of an NPC type, or 0. Shops use <see cref="PlayShopNpcSound"/>.</summary>
    static int GreetingOf(eNPCType type) => type switch
    {
        eNPCType.Storage => StorageSound,
        eNPCType.Trevi => FountainSound,
        eNPCType.ManorManager => ManorSound,
        eNPCType.ManorTaxManager => TaxSound,
        eNPCType.PkItemResotre => RestoreSound,
        eNPCType.PkChaoPointRestore => PardonSound,
        _ => 0,
    };

    void OpenStorage(int zId)
    {
        // The window needs the NPC's ids after it opens, so nothing is set if Open returns null.
        if (UIManager.Open<WindowStorage>() is { } storage)
            storage.ResetAfterShow(Rules.charId, zId);
    }

    static void OpenRestore(int zId)
    {
        ZonePacketHandler.SendItemRestoreList();
        if (UIManager.Open<PopupRestore>() is { } restore)
            restore.npczid = zId;
    }

    void OpenDungeon(int zId)
    {
        // Unlike the Latium guard in DialogOf, this check runs only on opening: the NPC stays
        // interactable while the popup is shown, but selecting it sends no second request.
        if (PopupDungeonEnter.IsShowUI())
            return;
        // Requests the player's remaining time in dungeons.
        DungeonManager.Instance.GetTimeDungeonListToServerInPopup(zId, Rules.GetEnterZoneIdFromNPC(index: 0));
        // Must name the same zone as the request above, so both take index 0.
        PopupDungeonEnter.Open(zId, Rules.GetEnterZoneIdFromNPC(index: 0));
    }

    static void OfferBlessing(short fountain)
    {
        // Any value other than Gold counts as Cash. Nothing is sent yet; the request waits for the
        // popup's callback.
        if (fountain == (short)eFountainType.Gold)
            PopUpMessageBox.ShowTreviBuffPopup(eFountainType.Gold, OnTreviPopup_Gold);
        else
            PopUpMessageBox.ShowTreviBuffPopup(eFountainType.Cash, OnTreviPopup_Dia);
    }

    /// <summary>
    /// Gives null if the shop table is not loaded, which makes the Shop case in DialogOf fail and
    /// leaves the NPC without a window.
    /// </summary>
    static ShopGroupData? ShopOf(NpcData npc) => DataManager.Instance.loaderShopItem?.GetShopGroup(npc.npcTypeValue);

    void OpenShop(ShopGroupData shop, int zId)
    {
        // The else branch can only mean SellShop, because DialogOf lets just these two shop types
        // through. Another type must be added in both places.
        if (shop.shopType == eShopType.BuyShop)
            WindowNpcShop.OpenShop(shop.shopGroup, zId);
        else
            WindowNpcShopSell.OpenShop(shop.shopGroup, zId);
        PlayShopNpcSound(shop);
    }

    /// <summary>Plays the merchant's own greeting, or else the shop's.</summary>
    void PlayShopNpcSound(ShopGroupData shop)
    {
        // An entry of a sound type other than ShopOpen is passed over, and the shop's own sound is
        // tried. If that is 0, the shop opens silently.
        if (DataManager.Instance.loaderCharBaseStat._npcSoundInfoDic?.GetValueOrDefault(Rules.charId) is { soundType: NPCSoundInfo.SoundType.ShopOpen } greeting)
            UI.PlayNpcTalkSoundEffect(greeting.soundEffectID);
        else if (shop.uiSoundEffectID != 0)
            UI.PlayNpcTalkSoundEffect(shop.uiSoundEffectID);
    }

    /// <summary>
    /// The two callbacks differ only in the fountain they pass on, which carries the choice made in
    /// OfferBlessing to the request without using obj.
    /// </summary>
    static void OnTreviPopup_Gold(PopUpMessageBox.ePopupResult result, object? obj) => AskForBlessing(result, eFountainType.Gold);
    static void OnTreviPopup_Dia(PopUpMessageBox.ePopupResult result, object? obj) => AskForBlessing(result, eFountainType.Cash);

    static void AskForBlessing(PopUpMessageBox.ePopupResult result, eFountainType fountain)
    {
        // Closing the popup with any result but Ok sends nothing.
        if (result == PopUpMessageBox.ePopupResult.Ok)
            ZonePacketHandler.SendFountainGetReward(fountain, eFountainRequestType.Bless);
    }
}
