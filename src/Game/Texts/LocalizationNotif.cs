namespace LiveOps;

/// <summary>Titles and texts of the reminders that players get while the game is closed.</summary>
public sealed class LocalizationNotif : LocalizationTable<LocalizationNotif, LocalizationNotifText>
{
    // The numbers are places in the text files: new texts join at the end.
    public const int
        notif_title_daily_1 = 0, notif_title_daily_2 = 1, notif_title_daily_3 = 2, notif_title_daily_4 = 3, notif_title_daily_5 = 4,
        notif_title_daily_6 = 5, notif_title_daily_7 = 6, notif_title_for_inactive_1 = 7, notif_title_for_inactive_2 = 8,
        notif_title_for_inactive_3 = 9, notif_title_for_inactive_4 = 10, notif_title_for_event_1 = 11, notif_title_for_event_2 = 12,
        notif_title_for_event_3 = 13, notif_title_for_event_4 = 14, notif_title_for_event_5 = 15, notif_title_for_event_6 = 16,
        notif_body_daily_1 = 17, notif_body_daily_2 = 18, notif_body_daily_3 = 19, notif_body_daily_4 = 20, notif_body_daily_5 = 21,
        notif_body_daily_6 = 22, notif_body_daily_7 = 23, notif_body_for_inactive = 24;
}
