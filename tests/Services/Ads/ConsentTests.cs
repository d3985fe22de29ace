/*
 * Tests three parts of consent: reading the stored string of purposes, the question for permission
 * to track, and the opening of the consent form. The first feeds GdprAdapter from a fake bridge,
 * while the other two run real views in an InterfaceWorld and need frames to pass before a view
 * can be found.
 */
using Orvane.Services.AdsPersonalization;
using Orvane.Services.NativeGDPR;

namespace Orvane.Services.Tests;

public class ConsentTests
{
    [Theory]
    [InlineData("1111111111", GdprPurposeConsentState.ALL, true)]
    [InlineData("1011111111", GdprPurposeConsentState.CUSTOM, true)]
    [InlineData("0111111111", GdprPurposeConsentState.CUSTOM, false)]
    [InlineData("0", GdprPurposeConsentState.DECLINE, false)]
    [InlineData("00", GdprPurposeConsentState.NONE, false)]
    [InlineData("", GdprPurposeConsentState.ALL, true)]
    [InlineData(null, GdprPurposeConsentState.NONE, false)]
    public void The_stored_purposes_tell_what_was_agreed(string? purposes, GdprPurposeConsentState state, bool hasPurposeOne)
    {
        using var game = new TestGame();
        var gdpr = new Adapter(purposes);

        // The first digit alone decides purpose one: "1011111111" has it and "0111111111" does
        // not, though both are CUSTOM. A single "0" is DECLINE but "00" is NONE, and so is null.
        Assert.Equal((state, hasPurposeOne), (gdpr.GetGdprPurposeConsentsState(), gdpr.HasGdprPurposeOneConsent(whenUnreadable: false)));
    }

    [Fact]
    public void The_editor_asks_once_for_the_permission_to_track_and_keeps_the_answer()
    {
        using var world = new InterfaceWorld();
        var (controller, answers) = (new SingleRequestPermissionLimitDecorator(new Dummy()), new List<PermissionState>());
        controller.OnPermissionRequestResponse += answers.Add;

        controller.RequestPermission();
        world.Host.Until(() => Engine.Node.FindComponents<Debug_DummyPersonalizedAdsNativePopup>().Count > 0, "The question");
        var popup = Engine.Node.FindComponents<Debug_DummyPersonalizedAdsNativePopup>()[0];
        world.Host.Seconds(0.5f);
        popup.OnAllowButton();
        // The second button is pressed on a question already answered, and the list must still
        // hold only the first answer.
        popup.OnAskAppNotToTrack();

        Assert.Equal([PermissionState.Authorized], answers);
        // A new Dummy knows the answer, so it is kept outside the instance that asked.
        Assert.True(new Dummy().AreAdsPersonalized());
        Assert.Throws<InvalidOperationException>(controller.RequestPermission);
    }

    [Fact]
    public void The_form_of_consent_opens_before_the_first_ad()
    {
        using var world = new InterfaceWorld();
        ConsentFlowError? error = null;
        new Platform.Ads.LocalMediationSdk().ShowConsentForm(failure => error = failure);
        world.Host.Frame();
        // The error is also null when the callback has not run, so it is the search for the view
        // that proves the form has opened.
        Assert.Null(error);
        Assert.Single(Engine.Node.FindComponents<Platform.Ads.ConsentFormView>());
    }

    private sealed class Adapter(string? purposes) : GdprAdapter(new Bridge(purposes));

    private sealed class Bridge(string? purposes) : IGdprBridge
    {
        /// <summary>
        /// Every getter receives the same text, whatever name the adapter asks for.
        /// </summary>
        public string? Read(string getter) => purposes;

        public void Dispose() { }
    }
}
