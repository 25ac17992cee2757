using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.Promotion;

/// <summary>The icon of the other game at the side of the lobby.</summary>
public static class OM_CrossPromotionIcon
{
    public static Box Build()
    {
        OM_CrossPromotionBase promotion = OM_CrossPromotionBase.Instance;
        bool isReady = promotion.IsReady(CrossPromotionType.LobbyIcon);
        var button = new OfferButton("CrossPromotion", "", OnClick, () => isReady);
        if (isReady)
            button.Icon.Add(promotion.MakePicture(promotion.currentCrossPromotionData.icon_image));
        return button;
    }

    private static void OnClick() => PopupManager.Instance.ShowPopup(OM_CrossPromotionPopup.Build, showAfterActiveIsClosed: true);
}
