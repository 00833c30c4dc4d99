using VYRShareLib;

namespace VYRClient;

/// <summary>Opens what the NPC's type stands for: a shop, the storage, a talk, the way into a dungeon.</summary>
public class ZoneCharacterBehavior_OpenDialog : BehaviorBase<ZoneCharacterBehavior_OpenDialog>
{
    const int TaxSound = 75251, RestoreSound = 75253, StorageSound = 75255, ManorSound = 75257, PardonSound = 75261, FountainSound = 75262;

    readonly SmallTalk _talk = new();

    public override BehaviorID behaviorID => BehaviorID.OpenDialog;

    static UIManager UI => UIManager.Instance;

    public override void Init(ZoneCharacterBehavior zcb)
    {
        _talk.Reset();
        base.Init(zcb);
    }

    public override void OnSelect() => CheckOrOpenDialog(false);
    public override bool CanInteraction() => CheckOrOpenDialog(true);

    /// <summary>Whether there is anything to open. An elevator opens as soon as it is asked, and says no, so that nobody walks to it.</summary>
    public bool CheckOrOpenDialog(bool isCheckOnly)
    {
        if (Rules.GetCharacterStatData() is not { Npc: { } npc } row)
            return false;
        if (npc.npcType == eNPCType.DungeonElevatorNPC)
            PopupDungeonElevator.Open(npc.npcTypeValue);
        else if (npc.npcType == eNPCType.SiegeElevatorNPC)
            PopupSiegeElevator.Open(npc.npcTypeValue);
        if (!HasDialog(row, npc))
            return false;
        if (!isCheckOnly)
            Open(row, npc, Rules.zId);
        return true;
    }

    protected override void OnEnable(bool isEnable)
    {
        if (isEnable)
            _talk.Start(_zoneCharBehavior);
        else
            _talk.Stop();
    }

    static bool HasDialog(CharacterStatData row, NpcData npc) => npc.npcType switch
    {
        eNPCType.Shop => ShopOf(npc)?.shopType is eShopType.BuyShop or eShopType.SellShop,
        eNPCType.Quest => row.Interaction is { talkId: not 0 },
        eNPCType.Latium_Potal => !PopupLatiumDungeon.IsShowUI() && !WidgetHudProgress.IsShowUI(),
        eNPCType.Storage or eNPCType.Teleporter or eNPCType.Trevi or eNPCType.Craft or eNPCType.ManorManager or eNPCType.PkItemResotre
            or eNPCType.PkChaoPointRestore or eNPCType.DungeonNPC or eNPCType.ManorTaxManager or eNPCType.ColosseumElevatorNPC
            or eNPCType.SoloInstanceDungeonNPC or eNPCType.MythSkillChangeNPC or eNPCType.ChristmasTreeNPC => true,
        _ => false,
    };

    void Open(CharacterStatData row, NpcData npc, int zId)
    {
        switch (npc.npcType)
        {
            case eNPCType.Shop:
                OpenShop(ShopOf(npc)!, zId);
                break;
            case eNPCType.Storage:
                if (UIManager.Open<WindowStorage>() is { } storage)
                    storage.ResetAfterShow(Rules.charId, zId);
                UI.PlayNpcTalkSoundEffect(StorageSound);
                break;
            case eNPCType.Teleporter:
                UIManager.Open<WindowTeleportPVE>();
                break;
            case eNPCType.Quest:
                PopUpMessageNPC.Show(row.Interaction!.talkId, zId, Rules.charId, 0, Rules.IsNpc() ? zoneCharControl : null);
                break;
            case eNPCType.Latium_Potal:
                PopupLatiumDungeon.Open(zId, Rules.GetLatiumEnterZoneIds());
                break;
            case eNPCType.Trevi:
                UI.PlayNpcTalkSoundEffect(FountainSound);
                if (npc.npcTypeValue == (short)eFountainType.Gold)
                    PopUpMessageBox.ShowTreviBuffPopup(eFountainType.Gold, OnTreviPopup_Gold);
                else
                    PopUpMessageBox.ShowTreviBuffPopup(eFountainType.Cash, OnTreviPopup_Dia);
                break;
            case eNPCType.Craft:
                UIManager.Open<WindowCraft>();
                break;
            case eNPCType.ManorManager:
                ManorManager.instance.OnTalkToManorManagerNpc(npc.npcTypeValue, zId);
                UI.PlayNpcTalkSoundEffect(ManorSound);
                break;
            case eNPCType.ManorTaxManager:
                ManorManager.instance.OnTalkToManorTaxManagerNpc(npc.npcTypeValue, zId);
                UI.PlayNpcTalkSoundEffect(TaxSound);
                break;
            case eNPCType.PkItemResotre:
                ZonePacketHandler.SendItemRestoreList();
                if (UIManager.Open<PopupRestore>() is { } restore)
                    restore.npczid = zId;
                UI.PlayNpcTalkSoundEffect(RestoreSound);
                break;
            case eNPCType.PkChaoPointRestore:
                UIManager.Open<PopupPkGrade>();
                UI.PlayNpcTalkSoundEffect(PardonSound);
                break;
            case eNPCType.DungeonNPC when !PopupDungeonEnter.IsShowUI():
                DungeonManager.Instance.GetTimeDungeonListToServerInPopup(zId, Rules.GetEnterZoneIdFromNPC(0));
                PopupDungeonEnter.Open(zId, Rules.GetEnterZoneIdFromNPC(0));
                break;
            case eNPCType.ColosseumElevatorNPC:
                ColosseumManager.instance.RequestColosseumInfo(zId);
                break;
            case eNPCType.SoloInstanceDungeonNPC:
                ColosseumManager.instance.RequestSoloInstanceDungeonInfo(zId);
                break;
            case eNPCType.MythSkillChangeNPC:
                WindowSkillChange.OpenShop(zId);
                break;
            case eNPCType.ChristmasTreeNPC:
                WindowWish.Open(zId);
                break;
        }
    }

    static ShopGroupData? ShopOf(NpcData npc) => DataManager.Instance.loaderShopItem?.GetShopGroup(npc.npcTypeValue);

    void OpenShop(ShopGroupData shop, int zId)
    {
        if (shop.shopType == eShopType.BuyShop)
            WindowNpcShop.OpenShop(shop.shopGroup, zId);
        else
            WindowNpcShopSell.OpenShop(shop.shopGroup, zId);
        PlayShopNpcSound(shop);
    }

    /// <summary>The merchant's own greeting, or that of the shop.</summary>
    void PlayShopNpcSound(ShopGroupData shop)
    {
        if (DataManager.Instance.loaderCharBaseStat._npcSoundInfoDic?.GetValueOrDefault(Rules.charId) is { soundType: NPCSoundInfo.SoundType.ShopOpen } greeting)
            UI.PlayNpcTalkSoundEffect(greeting.soundEffectID);
        else if (shop.uiSoundEffectID != 0)
            UI.PlayNpcTalkSoundEffect(shop.uiSoundEffectID);
    }

    static void OnTreviPopup_Gold(PopUpMessageBox.ePopupResult result, object? obj) => AskForBlessing(result, eFountainType.Gold);
    static void OnTreviPopup_Dia(PopUpMessageBox.ePopupResult result, object? obj) => AskForBlessing(result, eFountainType.Cash);

    static void AskForBlessing(PopUpMessageBox.ePopupResult result, eFountainType fountain)
    {
        if (result == PopUpMessageBox.ePopupResult.Ok)
            ZonePacketHandler.SendFountainGetReward(fountain, eFountainRequestType.Bless);
    }
}
