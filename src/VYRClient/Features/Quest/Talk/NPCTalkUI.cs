using Engine;

namespace VYRClient;

/// <summary>Opens an NPC's dialogue, and can wait until it ends.</summary>
public class NPCTalkUI : HidingTask, UIBase.IEventObserver
{
    public Parameter<int> talkId = 0;
    public bool waitTalkFinish;
    public Parameter<float> delayTime = 0;

    int _uiId;

    public void OnNotifyUIBaseEvent(UIBase otherUI, UIBase.EventType type, int arg)
    {
        // Ends this task when its popup closes after the dialogue's last part. Other popups are ignored.
        if (otherUI.ID == _uiId && (otherUI is not PopUpMessageNPCBase talk || !talk.IsRemainAdditionMsgForShow()))
            ShowCharactersAndEnd();
    }

    protected override void OnExecute()
    {
        _uiId = 0;
        base.OnExecute();
    }

    protected override void OnUpdate()
    {
        if (_uiId != 0)
            return;
        // Opens the dialogue in the first frame if there is no delay and waitTalkFinish is false.
        var opensAtOnce = !waitTalkFinish && delayTime.Value == 0;
        if (!opensAtOnce && ElapsedTime <= delayTime.Value)
            return;
        _uiId = PopUpMessageNPC.Show(talkId.Value);
        if (_uiId == 0 || !waitTalkFinish)
            ShowCharactersAndEnd();
        else
            UIManager.Instance.AddUIBaseEventObserver(UIBase.EventType.Hide, this);
    }

    protected override void OnStop()
    {
        if (UIManager.IsInstall)
            UIManager.Instance.RemoveUIBaseEventObserver(this);
    }
}
