/*
 * Carries four mutable facts about a campaign and writes them as labelled lines, each closed by a
 * newline; IsPaid may be null, so StringMethods turns it into text.
 */
namespace Orvane.Configuration;

/// <summary>The campaign that brought the player here.</summary>
public sealed class UserFromUAInfo(string campaignId, string mediaSource, bool? isPaid, string adGroup)
{
    public string CampaignID { get; set; } = campaignId;
    public string MediaSource { get; set; } = mediaSource;
    public bool? IsPaid { get; set; } = isPaid;
    public string AdGroup { get; set; } = adGroup;

    public override string ToString() =>
        $"Campaing Id: {CampaignID}\nMedia Source: {MediaSource}\nIs Paid: {StringMethods.GetReadableString(IsPaid)}\nAd Group: {AdGroup}\n";
}
