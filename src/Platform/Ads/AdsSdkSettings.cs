using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Platform.Ads;

/// <summary>How the ads component behaves, and misbehaves. The remote value "AdsSdk" has the same names.</summary>
public sealed class AdsSdkSettings
{
    public ConsentFlowUserGeography Geography { get; set; } = ConsentFlowUserGeography.Other;

    /// <summary>Of one impression.</summary>
    public double Revenue { get; set; } = 0.004;
    public float LoadSeconds { get; set; }

    /// <summary>The share of the loads that find an ad.</summary>
    public double FillRate { get; set; } = 1;

    /// <summary>With which every load fails.</summary>
    public int? LoadErrorCode { get; set; }

    /// <summary>With which every display fails.</summary>
    public int? DisplayErrorCode { get; set; }

    /// <summary>With which the consent form fails when it is asked for again.</summary>
    public int? ConsentErrorCode { get; set; }

    /// <summary>For unattended runs: the answer to the first question of consent, given without a form.</summary>
    public bool? AutomaticConsent { get; set; }

    /// <summary>For unattended runs: a film closes by itself at its end.</summary>
    public bool ClosesFilms { get; set; }

    public AnswerHabit Answers { get; set; }

    internal void Read(JsonNode json)
    {
        if (Enum.TryParse<ConsentFlowUserGeography>(json["geography"].Value, out var geography)) Geography = geography;
        if (Enum.TryParse<AnswerHabit>(json["answers"].Value, out var answers)) Answers = answers;
        if (json.Has("revenue")) Revenue = json["revenue"].AsDouble;
        if (json.Has("loadSeconds")) LoadSeconds = Math.Max(0, json["loadSeconds"].AsFloat);
        if (json.Has("fillRate")) FillRate = json["fillRate"].AsDouble;
        if (json.Has("loadErrorCode")) LoadErrorCode = json["loadErrorCode"].AsInt;
        if (json.Has("displayErrorCode")) DisplayErrorCode = json["displayErrorCode"].AsInt;
        if (json.Has("consentErrorCode")) ConsentErrorCode = json["consentErrorCode"].AsInt;
        if (json.Has("automaticConsent")) AutomaticConsent = json["automaticConsent"].AsBool;
        if (json.Has("closesFilms")) ClosesFilms = json["closesFilms"].AsBool;
    }
}

public enum AnswerHabit { Once, Never, Twice, FromAnotherThread }
