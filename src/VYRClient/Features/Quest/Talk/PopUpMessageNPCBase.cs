using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Plays a talk: its rows page by page, the question at a row's end, and the report of its result. Hiding it reports nothing.</summary>
[OptionalKeys("btn_close2", "btn_nextpage", "lbl_messagenpc", "lbl_addtitle", "lbl_page", "lbl_nextpage", "btn_skip")]
public abstract partial class PopUpMessageNPCBase : UIPopup3, ILateFrame
{
    const string RectConvenienceEventKey = "rect_convenience", BtnCloseUiKey = "btn_close2", BtnNextPageEventKey = "btn_nextpage";
    const string _npcMessageEventKey = "lbl_messagenpc", LabelTitleUiKey = "lbl_addtitle", LabelPageUiKey = "lbl_page", LabelTimeUiKey = "lbl_nextpage";
    protected const string BtnSkipUiObjKey = "btn_skip";
    const float AfterAcceptSeconds = 0.2f;

    NPCTalkTriggerData[] _messageDataList = [];
    List<Typewriter> _typewriters = [];
    Coroutine? coNextTalkTimer;
    int _currentIndex, _srcMessageId, charid;
    /// <summary>Counts the talks, so that a delayed step of one does nothing to the next.</summary>
    int _talkNumber;
    uint _soundEffectKey;

    protected int zid { get; private set; }

    /// <summary>The text is still being written.</summary>
    public bool IsSpeaking => _typewriters.Exists(static writer => writer.IsWriting);

    public bool IsShowFromNpc(int npcZid) => IsShow && zid == npcZid;
    public bool IsRemainAdditionMsgForShow() => _messageDataList.Length - _currentIndex > 1;
    public NPCTalkTriggerData? GetCurrentNpcTalkTriggerData() => _messageDataList.ElementAtOrDefault(_currentIndex);
    public void EndMessage() => Hide();

    public virtual void SetMessageID(int id, int npcZid, int npcCharId, int originTalkId)
    {
        _talkNumber++;
        zid = npcZid;
        charid = npcCharId;
        _currentIndex = 0;
        _srcMessageId = originTalkId != 0 ? originTalkId : id;
        _spinePrefabName = "";
        _messageDataList = DataManager.Instance.loaderEventTrigger.GetNPCTalkTriggerDatas(id);
        foreach (var row in _messageDataList)
            row.messagePageCounter = 0;
        TryStopSoundEffect();
        ShowMessage();
    }

    public override void Show()
    {
        base.Show();
        UIManager.Instance.isTalkingNPC = true;
        UIManager.Instance.TalkTakesKeys = TurnsPages;
        StopListening();
        if (zid != 0)
            EventManager.Trigger.GetUnitTrigger().onDeleteUnit += OnDeleteUnit;
    }

    public override void Hide()
    {
        EndShow();
        base.Hide();
    }

    public override void Delete()
    {
        if (IsShow)
            EndShow();
        _messageDataList = [];
        _currentIndex = 0;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == BtnNextPageEventKey)
            Advance();
        else if (key is BtnSkipUiObjKey or BtnCloseUiKey)
            AskingMessage();
        else if (key == RectConvenienceEventKey)
            OnTouchConvenienceRect();
    }

    // Late, so that the key which ends the talk does not strike too.
    void ILateFrame.LateFrame()
    {
        if (IsShow && UIManager.Instance.TalkTakesKeys && !GameManager.IsTyping && Input.WentDown(Key.E))
            OnTouchConvenienceRect();
    }

    protected override void OnInit() => _typewriters = [.. Object.AllInChildren<Typewriter>(true)];

    /// <summary>The player goes on from page to page.</summary>
    protected virtual bool TurnsPages => true;

    protected virtual void OnShowMessage(NPCTalkTriggerData data) { }
    protected virtual void OnTimer(float elapsed) { }

    /// <summary>Lets go of all that a talk on the screen holds.</summary>
    protected virtual void EndShow()
    {
        StopCoroutine(coNextTalkTimer);
        TryStopSoundEffect();
        StopListening();
        if (UIManager.IsInstall)
        {
            UIManager.Instance.isTalkingNPC = false;
            UIManager.Instance.TalkTakesKeys = false;
        }
    }

    protected void TrySetLabel(string key, string? text)
    {
        if (HasUiEventObject(key))
            SetLabel(key, text);
    }

    protected void TrySetVisible(string key, bool isShow)
    {
        if (HasUiEventObject(key))
            SetVisible(key, isShow);
    }

    protected void SetPageLabel(NPCTalkTriggerData data, string labelUiKey) =>
        TrySetLabel(labelUiKey, data.GetTotalPageCount() < 2 ? "" : $"({data.messagePageCounter + 1}/{data.GetTotalPageCount()})");

    protected void OnTouchConvenienceRect() => Advance();

    /// <summary>A page that leads on to another, or to another row.</summary>
    protected virtual void SetNextUI(float showTime) => ShowPage(showTime, next: true);

    /// <summary>The last page of the last row.</summary>
    protected virtual void SetCloseUI(float showTime) => ShowPage(showTime, next: false);

    void ShowMessage()
    {
        if (GetCurrentNpcTalkTriggerData() is not { } row)
        {
            Hide();
            return;
        }
        StopCoroutine(coNextTalkTimer);
        TryPlaySoundEffect(row);
        OnShowMessage(row);
        TrySetLabel(LabelTitleUiKey, row.title);
        TrySetLabel(_npcMessageEventKey, row.GetPage());
        if (HasNPCPortrait)
        {
            var isReplaced = _spinePrefabName.Length > 0;
            SetNPCFace(isReplaced ? _spinePrefabName : row.texture, isReplaced || row.isSpine, row);
        }
        SetSmallPortrait(row.portraitSmallTexture);
        SetPageLabel(row, LabelPageUiKey);
        if (row.IsNextPage() || IsRemainAdditionMsgForShow())
            SetNextUI(row.timer);
        else
            SetCloseUI(row.timer);
    }

    /// <summary>A page without a time goes on at once.</summary>
    void ShowPage(float showTime, bool next)
    {
        TrySetVisible(BtnCloseUiKey, !next);
        TrySetVisible(BtnNextPageEventKey, next);
        TrySetVisible(BtnSkipUiObjKey, true);
        if (showTime <= 0)
        {
            Advance();
            return;
        }
        Show();
        _typewriters.FindAll(writer => writer.IsActiveAndEnabled).ForEach(writer => writer.Restart());
        if (Object.ActiveInHierarchy)
            coNextTalkTimer = StartCoroutine(NextTalkTimer(showTime, next));
    }

    IEnumerator NextTalkTimer(float timer, bool next)
    {
        var shown = -1;
        for (float elapsed = 0; elapsed < timer; elapsed += Clock.Delta)
        {
            OnTimer(elapsed);
            var left = Math.Min((int)(timer - elapsed), (int)MathF.Ceiling(timer) - 1);
            if (left != shown)
            {
                shown = left;
                TrySetLabel(LabelTimeUiKey, Localization.Format(next ? "UINextCountDown" : "UIClosed", left));
            }
            yield return null;
        }
        Advance();
    }

    void Advance()
    {
        var hasNextPage = GetCurrentNpcTalkTriggerData()?.SetNextPage() == true;
        if (hasNextPage)
            ShowMessage();
        else
            AskingMessage();
    }

    /// <summary>The end of a row.</summary>
    void AskingMessage()
    {
        var row = GetCurrentNpcTalkTriggerData();
        if (row?.resultType is not (eNPCTalkResultType.Talk_Asking or eNPCTalkResultType.Quest_Asking))
        {
            if (row?.resultType == eNPCTalkResultType.Talk_Complete)
                EventManager.NPCTalkEnd(_srcMessageId, true, zid, charid);
            NextMessage();
            return;
        }
        Hide();
        if (row.askingMessage is not [var asked, _, ..])
            return;
        if (row.resultType == eNPCTalkResultType.Talk_Asking && DataManager.Instance.loaderEventTrigger.GetNPCTalkTriggerData(asked) is { } question)
            PopupTalkAsking.CreateAskingUI(question, OnAskingResult);
        else if (row.resultType == eNPCTalkResultType.Quest_Asking && QuestManager.Instance.GetQuest(asked) is { } offer)
            PopupQuestAsking.CreateAskingUI(offer.questData, OnAskingResult);
        else
            return;
        UIManager.Instance.isTalkingNPC = true;
    }

    void OnAskingResult(PopUpMessageBox.ePopupResult result, object? argument)
    {
        if (this == null || GetCurrentNpcTalkTriggerData()?.askingMessage is not [_, var afterRefusal, ..])
            return;
        // A fall, a journey or a lost connection took the question away: the player has not said no, and the talk is over.
        if (argument is null)
        {
            if (!IsShow)
                EndShow();
            return;
        }
        var isAccepted = result == PopUpMessageBox.ePopupResult.Ok;
        var talk = _talkNumber;
        EventManager.NPCTalkEnd(_srcMessageId, isAccepted, zid, charid);
        if (!isAccepted)
        {
            SetMessageID(afterRefusal, zid, charid, 0);
            return;
        }
        // A hidden popup runs no coroutines of its own.
        UIManager.Instance.delayActionProcess.AddSecondDelayAction(AfterAcceptSeconds, () =>
        {
            if (this != null && talk == _talkNumber)
                NextMessage();
        });
    }

    void NextMessage() => ShowNextMessage(_currentIndex + 1);

    /// <summary>Each row opens in the popup of its own kind.</summary>
    void ShowNextMessage(int index)
    {
        Hide();
        if (index < _messageDataList.Length)
            PopUpMessageNPC.Show(_messageDataList[index].Id, zid, charid, _srcMessageId, zccForLookAt: null);
    }

    void OnDeleteUnit(int deletedZid, int charId)
    {
        if (deletedZid == zid)
            Hide();
    }

    void StopListening()
    {
        if (EventManager.IsInstall)
            EventManager.Trigger.GetUnitTrigger().onDeleteUnit -= OnDeleteUnit;
    }

    /// <summary>A row's sound goes on from page to page.</summary>
    void TryPlaySoundEffect(NPCTalkTriggerData data)
    {
        if (_soundEffectKey == 0 && data.effectID != 0)
            _soundEffectKey = EffectManager.PlayEffect(data.effectID, Object);
    }

    void TryStopSoundEffect()
    {
        if (!EffectManager.IsNullEffectKey(_soundEffectKey))
            EffectManager.DeleteEffect2(_soundEffectKey);
        _soundEffectKey = 0;
    }
}
