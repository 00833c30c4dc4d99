/*
 * Passes UI reports from the trigger manager on to its own listeners, with the arguments
 * unchanged. It receives them only between StartTrigger and StopTrigger.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Raises <see cref="onUIEventObjEvent"/> when a part of the UI reports that it is shown or hidden.</summary>
public class UiTrigger : LastingTrigger
{
    public enum UIEventObjEventID { Active, Inactive }

    public delegate void UIEventObjEventDelegate(string uiName, int uid, string uiEventObjKey, UIEventObjEventID eventID, object? arg);

    public event UIEventObjEventDelegate? onUIEventObjEvent;

    public override eTriggerType GetTriggerType() => eTriggerType.Ui;
    public override void StartTrigger() => Manager.onUIEventObjListener += OnUIEventObjEvent;
    /// <summary>
    /// Must remove the same handler that StartTrigger added, or the manager would keep calling a
    /// stopped trigger.
    /// </summary>
    public override void StopTrigger() => Manager.onUIEventObjListener -= OnUIEventObjEvent;

    void OnUIEventObjEvent(string uiName, int uid, string uiEventObjKey, UIEventObjEventID eventID, object? arg) =>
        onUIEventObjEvent?.Invoke(uiName, uid, uiEventObjKey, eventID, arg);
}
