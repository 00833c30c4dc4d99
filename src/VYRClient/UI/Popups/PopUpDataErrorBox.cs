namespace VYRClient;

/// <summary>Tells of a broken data file.</summary>
public class PopUpDataErrorBox : PopUpMessageBox
{
    public static PopUpDataErrorBox? ErrorDatabaseShow(string fileName, string msg)
    {
        var box = UIManager.Instance.ShowUI<PopUpDataErrorBox>(UIName.POPUP_DATA_ERROR_BOX);
        if (box == null)
            return null;
        box.SetTitleLabel(fileName);
        box.SetMsgLabel(msg);
        box.SetPopupType(ePopupType.Ok);
        box.SetOkCancelLabel("확인", "");
        return box;
    }
}
