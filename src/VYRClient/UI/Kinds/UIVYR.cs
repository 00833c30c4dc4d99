/*
 * Lets an owner show, hide, refill and delete a UI part; UIVYRBase.Show also calls Refresh.
 */
namespace VYRClient;

public interface UIVYR
{
    void Show();
    void Hide();
    void Delete();
    void Refresh();
}
