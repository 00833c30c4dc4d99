namespace VYRShareLib;

/// <summary>The order in which the login window lists the groups of servers.</summary>
[TableRecord]
public partial class LoaderLoginUIServerOrder : BaseLoader
{
    [Index(0)] public virtual List<LoginUIServerOrder>? loginUIServerOrders { get; set; }

    public override byte LoaderPriority => 0;

    public override void Read(string dataFilePath) =>
        loginUIServerOrders = [.. GetDataObjects<LoginUIServerOrder>(dataFilePath + "/GameData/LoginUIServerOrder.json", "LoginUIServerOrder")];

    public List<LoginUIServerOrder>? GetAllOrders() => loginUIServerOrders;
}
