#pragma once

#include <map>
#include <string>
#include <string_view>

namespace standins {

class Reply;
class Values;
struct User;
struct World;

// What an operator asks for: `server mail 3 {"title":"Hi"}` is the act "mail". What is wrong with it is thrown.
class Order {
 public:
  Order(std::string_view words, std::string userId) : rest(words), userId(std::move(userId)) {}

  std::string Word();
  int Number();
  bool HasMore() const;
  // The rest of the line, as it stands.
  std::string Rest();
  // The user whom the operator's game signed in last.
  User LastUser(World& world) const;

 private:
  std::string_view rest;
  std::string userId;
};

// Each subject of the server enters here what it answers.
struct Routes {
  // By path, "v2/userLogin". The values begin after the project id, which has been checked.
  std::map<std::string, Reply (*)(World& world, Values& values), std::less<>> operations;
  // By their first word. The text is shown to the operator.
  std::map<std::string, std::string (*)(World& world, Order& order), std::less<>> commands;
};

// The subjects whose routes no other header declares.
void AddUserRoutes(Routes& routes);
void AddLaunchRoutes(Routes& routes);
void AddTransactionRoutes(Routes& routes);
void AddChatRoutes(Routes& routes);
void AddContestRoutes(Routes& routes);

}  // namespace standins
