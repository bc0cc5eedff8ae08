/*
 * Checks what the game takes from the device when no network answers: that it is online, what time
 * it is and in which country the player lives. Each test plugs in the outside services,
 * initializes WebRequestHelper and runs the app until it reports being online.
 */
using System.Globalization;
using System.Reflection;
using Desktop.Services;
using Vantle;

namespace GameTests;

public sealed class LocalWorldTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();

    [Fact]
    public void WithoutANetworkTheGameCountsAsOnlineAndFollowsTheDevicesClock()
    {
        OutsideServices.Plug();
        WebRequestHelper.Initialize();
        _app.RunUntil(static () => WebRequestHelper.IsOnline, limit: 2);
        // A day back and then a week ahead. After each turn the game has 1.1 seconds to follow the
        // clock.
        foreach (var turn in (int[])[-86400, 7 * 86400])
        {
            _app.TurnClock(turn);
            _app.Run(1.1f);
            Assert.InRange((TimeHelper.GetNow(utcTime: true) - Time.UtcNow).TotalSeconds, -2, 2);
        }
    }

    [Theory]
    [InlineData("de-AT", "AT")]
    [InlineData("es-419", "ES")] // "Spanish (Latin America)" is no country, nor is "English (World)"
    [InlineData("en-001", "ES")]
    [InlineData("", "ES")]
    public void ThePlayerHasTheCountryOfTheSystemsFormatOrOfTheLanguage(string format, string country)
    {
        // A private field of .NET, reached by reflection because the user's default culture has no
        // public setter.
        var system = typeof(CultureInfo).GetField("s_userDefaultCulture", BindingFlags.NonPublic | BindingFlags.Static)!;
        var (usual, language) = (CultureInfo.InstalledUICulture, Application.Language);
        system.SetValue(null, new CultureInfo(format));
        Application.Language = SystemLanguage.Spanish;
        try
        {
            OutsideServices.Plug();
            WebRequestHelper.Initialize();
            _app.RunUntil(static () => WebRequestHelper.IsOnline, limit: 2);
            _app.Run(1);
            Assert.Equal(country, WebRequestHelper.ipInfo.country);
        }
        finally
        {
            // Both values are static and outlive the test, so they are set even when the assertion
            // fails.
            system.SetValue(null, usual);
            Application.Language = language;
        }
    }
}
