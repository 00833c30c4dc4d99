/*
 * Sends the player's pet requests and applies the server's answers. The Send methods change
 * nothing locally; data changes when the Process method named by the Packet attribute receives the
 * reply. Handlers that update both data and the pet window change the data first, so that the
 * window redraws from current values. Refused awaken and mix requests go through RefusePetRequest,
 * because the window may still be blocking input for them.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void SendPetSummon(int petId) => NetworkManager.Instance.SendPacket(new CS_PetSummon { petId = petId });

    /// <param name="petId">id of the pet that summon stones summon; 0 for none</param>
    public static void SendPetRegister(int petId) => NetworkManager.Instance.SendPacket(new CS_PetRegister { petId = petId });

    public static void SendPetAwaken(int petId) => NetworkManager.Instance.SendPacket(new CS_PetAwaken { petId = petId });
    public static void SendPetMix(Dictionary<int, int> mixPetDic) => NetworkManager.Instance.SendPacket(new CS_PetMix { mixPetDic = mixPetDic });

    /// <summary>Closes the pet window after a summon. The pet's model is created later, when its status effect starts.</summary>
    [Packet(3601, typeof(SC_PetSummon))]
    public void Process_SC_PET_SUMMON(IPacket packet)
    {
        if (!Succeeded(packet))
            return;
        UIManager.Hide<WindowPet>();
        Toast.Say("UI_Pet_PetMain_Use");
    }

    [Packet(3603, typeof(SC_PetRegister))]
    public void Process_SC_PET_REGISTER(IPacket packet)
    {
        if (!Succeeded(packet, out SC_PetRegister recv))
            return;
        // Takes the id from the reply and stores it before the refresh, because the window
        // compares it with the selected pet to choose the register button.
        AccountInfo.Instance.GetCurrentCharaceter()!.registeredPetId = recv.petId;
        UIManager.Refresh<WindowPet>();
    }

    /// <summary>
    /// Separates three outcomes: success, an awakening that was tried and failed, and a refused
    /// request. The first two both count as a try for quests; a refusal returns before the quest
    /// event.
    /// </summary>
    [Packet(3605, typeof(SC_PetAwaken))]
    public void Process_SC_PET_AWAKEN(IPacket packet)
    {
        var recv = (SC_PetAwaken)packet;
        var window = UIManager.Shown<WindowPet>();
        switch (recv.result)
        {
            case eCommonResult.Success:
                // Comes before the stat calculation and the window's effect, so both work with a
                // pet already marked in PetManager. This happens even if the window has been
                // closed.
                PetManager.instance.PetAwaken(recv.petId);
                if (ZonePlayer.OwnCharacter is { } own)
                    own.CalcStat(PetManager.instance.GetPetAwakenStatus(recv.petId), updateEvent: true);
                if (window != null)
                    window.AwakenSuccess(recv.petId);
                break;
            case eCommonResult.PetAwakenFail:
                if (window != null)
                    window.AwakenFail(recv.petId);
                break;
            default:
                RefusePetRequest(recv);
                return;
        }
        ZonePlayer.OwnRules?.questEvents?.OnPetAwaken(recv.result == eCommonResult.Success);
    }

    [Packet(3607, typeof(SC_PetMix))]
    public void Process_SC_PET_MIX(IPacket packet)
    {
        var recv = (SC_PetMix)packet;
        if (recv.result != eCommonResult.Success)
        {
            RefusePetRequest(recv);
            return;
        }
        // Stores the pets whether or not the window is still shown; only the display of the result
        // depends on it.
        foreach (var pet in recv.petDic.Values)
            PetManager.instance.AddPet(pet);
        if (UIManager.Shown<WindowPet>() is { } window)
            window.PetMixSuccess(recv.petIdList);
        WidgetHudBtn.RequestToServerHasPetRemix();
        // Counts the resulting pets, not the request: a reply with three ids reports 3.
        ZonePlayer.OwnRules?.questEvents?.OnPetMix(recv.petIdList.Count);
    }

    [Packet(3609, typeof(SC_PetAdd))]
    public void Process_SC_PET_ADD(IPacket packet)
    {
        foreach (var pet in ((SC_PetAdd)packet).petDic.Values)
        {
            // Added before ResetSlot, so that the slot is redrawn with the new pet known to
            // PetManager.
            PetManager.instance.AddPet(pet);
            if (UIManager.Find<WindowPet>() is { } window)
                window.ResetSlot(pet.petId);
        }
    }

    [Packet(3611, typeof(SC_PetRemixList))]
    public void Process_SC_PETREMIX_LIST(IPacket packet)
    {
        if (Succeeded(packet, out SC_PetRemixList recv))
            WidgetHudBtn.UpdatePetRemixWidgetShow(recv.petRemixList.Count > 0, recv.petRemixList.Count);
    }

    [Packet(3613, typeof(SC_PetRemixChange))]
    public void Process_SC_PETREMIX_CHANGE(IPacket packet)
    {
        // Without a shown popup the reply is dropped, as it only affects that popup.
        if (Succeeded(packet, out SC_PetRemixChange recv) && UIManager.Shown<PopupPetRemix>() is { } popup)
            popup.OnPetRemixChange(recv.petRemix);
    }

    [Packet(3615, typeof(SC_PetRemixGain))]
    public void Process_SC_PETREMIX_GAIN(IPacket packet)
    {
        if (!Succeeded(packet, out SC_PetRemixGain recv))
            return;
        if (UIManager.Shown<PopupPetRemix>() is { } popup)
            popup.OnPetRemixGain(recv.remixId);
        // Runs with or without the popup, so the pet is not lost if the player closed it before
        // the reply.
        PetManager.instance.AddPet(recv.pet);
        ChatManager.Instance.Announce(Localization.Format("UI_MsgGet", Localization.Get(DataManager.Instance.GetPetData(recv.pet.petId)?.name)));
    }

    /// <summary>Enables the pet window's input again, and shows the error.</summary>
    static void RefusePetRequest(IPacket reply)
    {
        // Unblocks the window before the error is shown. Succeeded is called below only for its
        // message, so its result is ignored.
        if (UIManager.Find<WindowPet>() is { } window)
            window.UnLockBlock();
        Succeeded(reply);
    }
}
