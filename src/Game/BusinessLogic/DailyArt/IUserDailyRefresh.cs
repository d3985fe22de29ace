namespace Orvane.BusinessLogic;

/// <summary>Builds the menu anew when another day has begun.</summary>
public interface IUserDailyRefresh
{
    void OnChangedTabToDaily();
}
