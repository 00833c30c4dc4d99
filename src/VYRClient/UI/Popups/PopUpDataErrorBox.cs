namespace VYRClient;

public class PopUpDataErrorBox : PopUpMessageBox
{
    [PublicAPI]
    public static PopUpDataErrorBox? ErrorDatabaseShow(string fileName, string msg)
    {
        var box = UIManager.Open<PopUpDataErrorBox>();
        if (box == null)
            return null;
        box.SetTitleLabel(fileName);
        box.SetMsgLabel(msg);
        box.SetPopupType(ePopupType.Ok);
        // Labels the OK button with the Korean word for "OK". This box has no Cancel button.
        box.SetOkCancelLabel("확인", labelCancel: "");
        return box;
    }
}
