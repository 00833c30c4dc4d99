/*
 * Turns the player's lobby actions into server requests, and applies the replies to AccountInfo,
 * the lobby screens and message boxes. A Send method only sends; the outcome is handled in the
 * Process method whose Packet attribute names the reply's type. The flag sendStartGame guards
 * entry into the game: SendCharacterSelect sets it, the handler of SC_Character_Select ignores
 * replies while it is false, and AllowStart clears it. The two lobby managers are null until their
 * setters have run, so handlers check them before updating a screen.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Sends the lobby's requests, for example to create or delete a character, and handles the replies.</summary>
public partial class LobbyPacketHandler : PacketHandler
{
    /// <summary>Ids of characters whose final deletion was requested, so that a rejected request is not repeated.</summary>
    readonly HashSet<long> _requestedDeletions = [];
    LobbyManager? lobbyManager;

    /// <summary>Whether a request to enter the game was sent, and has not failed.</summary>
    bool sendStartGame;

    public LobbyManagerCreate? lobbyManagerCreate;

    /// <summary>Whether the characters' equipment has arrived.</summary>
    public bool HasDisplayInfo { get; private set; }

    public void SetLobbyManager(LobbyManager mgr) => lobbyManager = mgr;
    public void SetLobbyManagerCreate(LobbyManagerCreate mgr) => lobbyManagerCreate = mgr;

    protected override void OnEnabled()
    {
        // Handles no messages in the loading scene, where the character creation is only a preview.
        if (!LobbyManagerCreate.IsLoadingPage)
            base.OnEnabled();
    }

    /// <summary>Lets the player start the game again, after a failed entry or a lost connection.</summary>
    public void AllowStart() => sendStartGame = false;

    /// <summary>
    /// Sends at most one request until AllowStart runs, so a double click on the start button can't
    /// enter the game twice.
    /// </summary>
    public void SendCharacterSelect(long charGuId)
    {
        if (sendStartGame)
            return;
        // Must be true before the reply arrives, because the handler of SC_Character_Select drops
        // a reply while the flag is false.
        sendStartGame = true;
        NetworkManager.Instance.SendPacket(new CS_Character_Select { charGuId = charGuId });
    }

    public void SendCharacterCreate(int characterID, string name, byte styleID) =>
        NetworkManager.Instance.SendPacket(new CS_Characrer_Create { characterId = characterID, name = name, styleId = styleID });

    /// <summary>
    /// The reply's state tells what happened: DeleteWait starts a waiting time, Delete removes the
    /// character.
    /// </summary>
    public void SendDeleteCharacter(long charGuId, string name) =>
        NetworkManager.Instance.SendPacket(new CS_Character_Delete { charGuId = charGuId, name = name });

    public void SendRecoverCharacter(long charGuId, string name) =>
        NetworkManager.Instance.SendPacket(new CS_Character_Delete_Cancel { charGuId = charGuId, name = name });

    public void SendChangeCharacterName(long charId, string name) =>
        NetworkManager.Instance.SendPacket(new CS_ChangeNameService { curCharGuId = charId, newCharName = name });

    public void SendLobbyDisplayInfo() => NetworkManager.Instance.SendPacket(new CS_LobbyDisplayInfo());

    /// <summary>Requests the deletion of a character whose waiting time is over, unless <see cref="_requestedDeletions"/> contains it.</summary>
    public void SendDueDelete(long charGuId, string name)
    {
        // Add returns false for an id that is already in the set, so a second call for the same
        // character sends nothing. The id stays there after a rejection, and is removed when a
        // cancelled deletion succeeds.
        var isFirstRequest = _requestedDeletions.Add(charGuId);
        if (isFirstRequest)
            SendDeleteCharacter(charGuId, name);
    }

    [Packet(1051, typeof(SC_LobbyDisplayInfo))]
    public void Process_SC_Lobby_Display_Info(IPacket packet)
    {
        var recv = (SC_LobbyDisplayInfo)packet;
        // Without a lobby manager the reply is dropped, and HasDisplayInfo keeps its value.
        if (lobbyManager == null)
            return;
        // Set before the manager is called, so that code run by these calls already sees the
        // equipment as arrived.
        HasDisplayInfo = true;
        lobbyManager.ResetDisplayItems(recv.equipItems, recv.guildList);
        lobbyManager.OnDisplayInfoReciveComplate();
    }

    [Packet(6011, typeof(SC_Character_Create))]
    public void Process_SC_CHARACTER_CREATE(IPacket packet)
    {
        var recv = (SC_Character_Create)packet;
        if (recv.result == eCommonResult.Success)
        {
            // Adds the character before selecting it and telling the creation screen, so that its
            // id can already be found in the account.
            AccountInfo.Instance.AddMyCharacter(recv.newCharacter);
            AccountInfo.Instance.charGuId = recv.newCharacter.id;
            if (lobbyManagerCreate != null)
                lobbyManagerCreate.OnCreateCharacterSuccess(recv.newCharacter.id);
            ReportAchievement(CharacterUtil.GetCharacterClassType(recv.newCharacter.characterId));
            return;
        }
        // An invalid name gets only a short toast; the other errors open a message box.
        if (recv.result == eCommonResult.InvalidName)
        {
            Toast.Say("UICharacterGenInvalidName1");
            return;
        }
        // Two results have texts of their own, and the rest use the key that MessageKeyOf finds
        // for the result.
        ShowBox("UICharacterGenErrorPopTitle", recv.result switch
        {
            eCommonResult.InvalidCharacterId => "UICharacterGenErrorPopIncorrectCharacterInfo",
            eCommonResult.CharacterNameAlreadyExist => "UICharacterGenErrorPopDuplicatedName",
            _ => MessageKeyOf(recv.result),
        });
    }

    [Packet(6013, typeof(SC_Character_Delete))]
    public void Process_SC_CHARACTER_DELETE(IPacket packet)
    {
        var recv = (SC_Character_Delete)packet;
        var account = AccountInfo.Instance;
        if (recv.result != eCommonResult.Success)
        {
            ShowBox("UIConfirm", MessageKeyOf(recv.result));
        }
        else if (recv.state == eCharState.DeleteWait)
        {
            // The character stays in the account while it waits, now with the time of its
            // deletion.
            account.StateChangeCharacter(recv.charGuId, eCharState.DeleteWait, recv.deleteTime);
            Toast.Say("UI_CharDel_Msg");
        }
        else if (recv.state == eCharState.Delete)
        {
            account.RemoveCharacter(recv.charGuId);
            Toast.Say("UILobbyMsgDeleteCharacterSuccess");
        }
        // Runs after an error too, so that the screen shows what the account holds now.
        RefreshCharacters();
    }

    [Packet(6015, typeof(SC_Character_Delete_Cancel))]
    public void Process_SC_CHARACTER_DELETE_CANCEL(IPacket packet)
    {
        var recv = (SC_Character_Delete_Cancel)packet;
        if (recv.result == eCommonResult.Success)
        {
            // False means that the account has no such character; then no success message appears
            // and _requestedDeletions stays as it is.
            var hasCharacter = AccountInfo.Instance.StateChangeCharacter(recv.charGuId, recv.state, deleteTime: default);
            if (hasCharacter)
            {
                // Forgets the earlier request, so that SendDueDelete can work again if the player
                // deletes this character once more.
                _requestedDeletions.Remove(recv.charGuId);
                Toast.Say("UI_CharRestore_Msg");
            }
        }
        else
        {
            Toast.Say("UI_CharRestore_FailMsg");
        }
        RefreshCharacters();
    }

    [Packet(16501, typeof(SC_ChangeNameService))]
    public void Process_SC_CHANGENAMESERVICE(IPacket packet)
    {
        var recv = (SC_ChangeNameService)packet;
        if (recv.result == eCommonResult.Success)
            AccountInfo.Instance.RenameCharacter(recv.curCharGuId, recv.newCharName ?? "");
        // The manager gets failed results as well, and on success the account already holds the
        // new name.
        if (lobbyManager != null)
            lobbyManager.OnRecievedChangeNameResult(recv);
    }

    void RefreshCharacters()
    {
        if (lobbyManager == null)
            return;
        lobbyManager.OnStateChangeCharacter();
        lobbyManager.RefreshSelectCharacter();
    }

    static void ReportAchievement(eCharacterClassType classType)
    {
        // A class and its awakened form share one achievement. Other classes give null, and
        // nothing is reported.
        var achievement = classType switch
        {
            eCharacterClassType.Melee or eCharacterClassType.AwakenMelee => ThirdPartySymbols._ACHIEVEMENT_CreateHuman,
            eCharacterClassType.Sword or eCharacterClassType.AwakenSword => ThirdPartySymbols._ACHIEVEMENT_CreateZigan,
            eCharacterClassType.Range or eCharacterClassType.AwakenRange => ThirdPartySymbols._ACHIEVEMENT_CreateEnn,
            eCharacterClassType.Magic or eCharacterClassType.AwakenMagic => ThirdPartySymbols._ACHIEVEMENT_CreateZeruv,
            _ => null,
        };
        if (achievement is not null)
            PlatformManager.Instance.OnAchievementClear(achievement);
    }

    /// <summary>
    /// A missing or empty key falls back to the general error text, so the box is not left without
    /// a message.
    /// </summary>
    static string MessageKeyOf(eCommonResult result) =>
        DataManager.Instance.GetPacketMsgLocalKeyByPacketID((int)result) is { Length: > 0 } key ? key : "Result_InternalError";

    /// <summary>
    /// Both parameters are localization keys, not finished texts.
    /// </summary>
    static void ShowBox(string titleKey, string key) => PopUpMessageBox.Show(Localization.Get(titleKey), Localization.Get(key), PopUpMessageBox.ePopupType.Ok);
}
